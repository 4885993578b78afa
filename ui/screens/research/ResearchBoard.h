#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"

class ScrollList;
class ScrollRecord;
class Text;
class UI_ResearchBox;

// What is studied, and all that can be.
class ResearchBoard : public Component {
 public:
  // How many of how many places are taken.
  Ref<Text> state;
  Ref<Text> flasks;
  std::vector<Ref<UI_ResearchBox>> boxes;
  Ref<ScrollList> scroll;
  FIELDS(state, flasks, boxes, scroll)
  METHODS(OnClickInfo)

  BottomCallback onEvent;

  void ShowFromStart() {}
  void Refresh();

 protected:
  void OnCreate() override;

 private:
  void RaiseAbout(BottomEventType type, const std::string& value);
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickBox(const std::string& research) {
    RaiseAbout(BottomEventType::ResearchSelect, research);
  }
  void OnClickInfo() { RaiseAbout(BottomEventType::HelpPopupOpen, "Help_Research"); }
};

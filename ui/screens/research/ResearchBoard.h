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
  std::vector<Ref<UI_ResearchBox>> boxes;
  Ref<ScrollList> scroll;
  FIELDS(state, boxes, scroll)
  METHODS(OnClickInfo)

  BottomCallback onEvent;

  // At the first that can still be learned.
  void ShowFromStart();
  void Refresh();

 protected:
  void OnCreate() override;

 private:
  void RaiseAbout(BottomEventType type, const std::string& value);
  void OnFinished() {
    if (IsActive()) Refresh();
  }
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickBox(const std::string& research) {
    RaiseAbout(BottomEventType::ResearchSelect, research);
  }
  void OnClickInfo() { RaiseAbout(BottomEventType::HelpPopupOpen, "Help_Research"); }
};

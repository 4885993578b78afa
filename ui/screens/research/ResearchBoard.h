#pragma once

#include <string>
#include <vector>

#include "ui/kit/pages/BoardPage.h"

class ScrollList;
class ScrollRecord;
class Text;
class UI_ResearchBox;

// What is studied, and all that can be.
class ResearchBoard : public MenuBoard {
 public:
  // How many of how many places are taken.
  Ref<Text> state;
  std::vector<Ref<UI_ResearchBox>> boxes;
  Ref<ScrollList> scroll;
  FIELDS(state, boxes, scroll)
  METHODS(OnClickInfo)

  // At the first that can still be learned.
  void ShowFromStart();
  void Refresh();

 protected:
  void OnCreate() override;

 private:
  void OnFinished() {
    if (IsActive()) Refresh();
  }
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickBox(const std::string& research) { Raise(BottomEventType::ResearchSelect, research); }
  void OnClickInfo() { Raise(BottomEventType::HelpPopupOpen, "Help_Research"); }
};

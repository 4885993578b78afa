#pragma once

#include <string>
#include <vector>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ScrollList;
class Text;
class UserBox;
namespace Tandrel {
class TabPanel;
}

struct ProfileScrollData : ScrollData {
  bool isSelect = false;
};

// The picture and the frame that he has chosen; one left empty stays as it is.
struct ProfilePopupData : PopupEventData {
  std::string icon;
  std::string frame;
};

// How others see the player: his picture and its frame.
class Popup_ProfileInfo : public PopupOf<Popup_ProfileInfo> {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  Ref<UserBox> box;
  Ref<Text> itemName;
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, tabPanel, box, itemName, scroll)
  METHODS_OF(BasePopup, OnClickConfirm)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void Select(int tab);
  // Of the tab that is open: what he wears, or has chosen instead.
  std::string Chosen() const;
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickConfirm();

  bool isFrame = false;
  std::string iconID;
  std::string frameID;
};

class UI_ProfileInfoListItem : public RowOf<ProfileScrollData> {
 public:
  Ref<UserBox> box;
  Ref<SceneObject> select;
  Ref<SceneObject> lock;
  FIELDS(box, select, lock)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};

#pragma once

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class Image;
class PriceText;
class ScrollList;
class Text;
namespace Tandrel {
class IndicatorNew;
class TabPanel;
}  // namespace Tandrel

// All there is to do in the town: what can be built, and what the trainings of the town teach.
class Popup_TownManage : public PopupOf<Popup_TownManage> {
 public:
  Ref<Tandrel::TabPanel> tabPanel;
  Ref<ScrollList> buildings;
  Ref<ScrollList> trainings;
  FIELDS_OF(BasePopup, tabPanel, buildings, trainings)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;
  Popup_TownManage& Select(int tab);

 protected:
  void OnCreate() override;

 private:
  void SetAlarm();
  // Something may have become affordable while the player looks.
  void OnMoney() {
    if (IsActive()) SetAlarm();
  }
  void OnClickTab(int tab) { Select(tab); }
  void OnBuild(const std::shared_ptr<ScrollRecord>& record);
  void OnTrain(const std::shared_ptr<ScrollRecord>& record);
};

class UI_ConstructureManageItem : public RowOf<ScrollData> {
 public:
  Ref<Image> icon;
  Ref<Text> levelAndName;
  // What it is good for, or what it waits for.
  Ref<Text> lebel;
  Ref<ButtonSet> button;
  Ref<PriceText> price;
  Ref<SceneObject> builComplete;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(icon, levelAndName, lebel, button, price, builComplete, marker)
  METHODS(OnClickBuild)

 private:
  void Show() override;
  void OnClickBuild() { Select(record); }
};

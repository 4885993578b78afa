#pragma once

#include <memory>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/pages/PageOf.h"

class AllyStage;
class ScrollList;
class Text;
namespace Tandrel {
class IndicatorNew;
}

// All allies that the game has come to, those that the player still waits for in the dark.
class Page_Pet_Colleague : public PageOf<Page_Pet_Colleague, BaseMenuPagePet> {
 public:
  // What having them gives.
  Ref<Text> ownStatus;
  Ref<ScrollList> scroll;
  FIELDS(ownStatus, scroll)
  METHODS(OnClickInfo)

  BaseMenuPagePet& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickInfo() { Raise(BottomEventType::HelpPopupOpen, "Help_Colleage"); }
};

class UI_ColleagueItem : public RowOf<ScrollData> {
 public:
  Ref<AllyStage> icon;
  Ref<Text> nameText;
  Ref<Text> level;
  // It can be promoted.
  Ref<SceneObject> tierUp;
  Ref<SceneObject> equip;
  Ref<SceneObject> lockIcon;
  Ref<SceneObject> alarm;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(icon, nameText, level, tierUp, equip, lockIcon, alarm, marker)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick() { Select(record); }
};

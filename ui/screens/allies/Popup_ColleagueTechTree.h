#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Fields.h"
#include "framework/saved/RecordPtr.h"
#include "ui/kit/popup/BasePopup.h"

class Animator;
class ButtonSet;
class ChangeText;
class ColleagueInfo;
class PriceText;
class ScrollView;
class Text;
class UI_ColleagueTechTreeIcon;
class UI_ColleagueTechTreeItem;
namespace Tandrel {
class LongPressButton;
}

// All that an ally can learn, growing upwards from its first talents. The one that the player has
// picked stands above the tree, with what it gives now and with its next level.
class Popup_ColleagueTechTree : public PopupOf<Popup_ColleagueTechTree> {
 public:
  // Where talents stand. Of the columns: unused, between two, and between three.
  struct ColleagueUIConfig {
    float rowStart = 0;
    float rowInterval = 0;
    std::vector<float> colInterval;
    FIELDS(rowStart, rowInterval, colInterval)
  };
  ColleagueUIConfig uiConfig;

  // The points that the ally has.
  Ref<Text> uiCurrency;
  Ref<ScrollView> scroll;
  Ref<SceneObject> tree;
  Template colleagueTechTreeItemPrefab;
  Ref<UI_ColleagueTechTreeIcon> icon;
  Ref<Text> title;
  Ref<ChangeText> textStatus;
  // Has the trigger "upgrade".
  Ref<Animator> levelUpAni;
  Ref<ButtonSet> btnReset;
  Ref<PriceText> resetPrice;
  Ref<ButtonSet> btnLevelUp;
  Ref<Text> textLevelUp;
  Ref<Text> point;
  Ref<Tandrel::LongPressButton> longButton;
  FIELDS_OF(BasePopup, uiConfig, uiCurrency, scroll, tree, colleagueTechTreeItemPrefab, icon, title,
            textStatus, levelUpAni, btnReset, resetPrice, btnLevelUp, textLevelUp, point,
            longButton)
  METHODS_OF(BasePopup, OnClickHelp, OnClickLevelUp, OnClickReset)

  Popup_ColleagueTechTree& SetInfo(const std::string& id);
  BasePopup& _Set(const std::string& ally) override { return SetInfo(ally); }
  BasePopup& _Refresh() override;
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  // None while the player does not have it.
  RecordPtr<ColleagueInfo> Info() const;
  int64_t LevelOfSelected() const;
  void SetPrefabs();
  float ColumnAt(int64_t order, int64_t siblings) const;
  void SetStatus();
  void SetButtons();

  void OnClickHelp();
  void OnClickItem(const std::string& talent);
  void OnClickLevelUp();
  void TellWhyNot() const;
  void OnClickReset();
  void OnAnswer(PopupEventType answer);

  std::string colleagueId;
  std::string nowTechTreeId;
  std::vector<Ref<UI_ColleagueTechTreeItem>> instantiatedItem;
};

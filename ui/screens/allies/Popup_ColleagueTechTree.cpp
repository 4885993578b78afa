#include "ui/screens/allies/Popup_ColleagueTechTree.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "framework/sound/SoundManager.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/stats/StatusConnector.h"
#include "game/text/StringUtil.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/StatText.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueTechTree.h"
#include "tables/items/CurrencyType.h"
#include "ui/hud/BattlePower.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/standard/Popup_Question.h"
#include "ui/kit/text/ChangeText.h"
#include "ui/screens/allies/UI_ColleagueTechTreeIcon.h"
#include "ui/screens/allies/UI_ColleagueTechTreeItem.h"
#include "ui/screens/help/Popup_Help.h"

COMPONENT(Popup_ColleagueTechTree)

using Tandrel::StringUtil;

Popup_ColleagueTechTree& Popup_ColleagueTechTree::SetInfo(const std::string& id) {
  const auto row = ColleagueModel::Get(id);
  const auto talents = row ? ColleagueModel::GetTechTreeDatas(row->techTreeGroup())
                           : RecordList<ColleagueTechTreeData>();
  if (talents.empty()) {
    Log::Error("\"" + id + "\" is no ally that can learn anything");
    return Hide();
  }
  colleagueId = id;
  // Where there is something to learn; else where it all begins.
  const auto ally = Info();
  const auto next = std::ranges::find_if(talents, [&](const auto& talent) {
    return !ally || ally->CanTechTreeLevelUp(talent->name, false);
  });
  const auto& focus = next == talents.end() ? talents.front() : *next;
  nowTechTreeId = focus->name;
  SetPrefabs();
  scroll->ScrollTo(
      {0, scroll->Farthest().y - uiConfig.rowInterval * static_cast<float>(focus->rowOrder)});
  return Refresh();
}

RecordPtr<ColleagueInfo> Popup_ColleagueTechTree::Info() const {
  return ColleagueModel::GetInfo(colleagueId);
}

int64_t Popup_ColleagueTechTree::LevelOfSelected() const {
  const auto ally = Info();
  const auto learned = ally ? ally->GetTechTreeInfo(nowTechTreeId) : nullptr;
  return learned ? learned->level : 0;
}

// --- The tree ---

void Popup_ColleagueTechTree::SetPrefabs() {
  for (const auto& item : instantiatedItem) item->Owner().Destroy();
  instantiatedItem.clear();
  int64_t rows = 0;
  for (const auto& talent :
       ColleagueModel::GetTechTreeDatas(ColleagueModel::Get(colleagueId)->techTreeGroup())) {
    auto& item = colleagueTechTreeItemPrefab.Make<UI_ColleagueTechTreeItem>(tree.Get());
    item.Set(colleagueId, talent->name,
             {ColumnAt(talent->colOrder, talent->colSiblingCount),
              uiConfig.rowStart + uiConfig.rowInterval * static_cast<float>(talent->rowOrder)},
             {this, &Popup_ColleagueTechTree::OnClickItem});
    instantiatedItem.push_back(&item);
    rows = std::max(rows, talent->rowOrder + 1);
  }
  for (const auto& item : instantiatedItem) item->SetLine(instantiatedItem);
  Box& box = Box::Of(*tree);
  box.SetSize({box.Size().x, uiConfig.rowInterval * static_cast<float>(rows)});
}

float Popup_ColleagueTechTree::ColumnAt(int64_t order, int64_t siblings) const {
  if (siblings != 2 && siblings != 3) return 0;
  const float middle = static_cast<float>(siblings - 1) / 2;
  return uiConfig.colInterval.at(siblings - 1) * (static_cast<float>(order) - middle);
}

void Popup_ColleagueTechTree::OnClickItem(const std::string& talent) {
  nowTechTreeId = talent;
  _Refresh();
}

// --- What it shows ---

BasePopup& Popup_ColleagueTechTree::_Refresh() {
  if (colleagueId.empty()) return *this;
  icon->Set(colleagueId, nowTechTreeId);
  for (const auto& item : instantiatedItem) {
    item->Refresh();
    item->Select(item->techTreeId == nowTechTreeId);
  }
  SetStatus();
  SetButtons();
  return *this;
}

void Popup_ColleagueTechTree::SetStatus() {
  const auto ally = Info();
  uiCurrency->SetText(std::to_string(ally ? ally->treePoint() : 0));
  const int64_t level = LevelOfSelected();
  const auto talent = DB_ColleagueTechTree::GetEntity(nowTechTreeId);
  if (talent->type() == TechTreeType::Skill) {
    const auto skill = DB_ColleagueSkill::GetEntity(ColleagueModel::Get(colleagueId)->skill());
    const std::string name = StringUtil::GetString(skill->titleLocalizationKey());
    title->SetText(level > 0 ? name : StringUtil::GetString("colleague_techtree_get_skill", name));
    textStatus->SetText(ColleagueModel::GetSkillInfo(colleagueId));
    return;
  }
  title->SetText(StatusConnector::GetStatusLocalName(talent->techTreeAbility()));
  const auto gain = [&](int64_t at) {
    const auto [stat, value] = ColleagueModel::GetTechTreeStatus(nowTechTreeId, at);
    return "+" + StatAmount(stat, value);
  };
  textStatus->SetChange(gain(level), level < talent->levelMax() ? gain(level + 1) : "");
}

void Popup_ColleagueTechTree::SetButtons() {
  const auto ally = Info();
  const bool hasLearned = ally && !ally->techTree.empty();
  btnReset->SetButton(hasLearned ? ButtonType::Blue : ButtonType::Gray);
  resetPrice->SetPrice(CurrencyType::Ruby, ColleagueModel::GetResetCost());

  const auto talent = ColleagueModel::GetTechTreeData(nowTechTreeId);
  const bool isMax = LevelOfSelected() >= talent->levelMax;
  const bool canLearn = ally && ally->CanTechTreeLevelUp(nowTechTreeId, true);
  btnLevelUp->SetButton(canLearn ? ButtonType::Yellow : ButtonType::Gray);
  textLevelUp->SetText(
      StringUtil::GetString(isMax ? "common_desc_max_level" : "common_btn_status_up"));
  point->Owner().SetActive(ally && !isMax);
  const bool hasPoints = ally && ally->treePoint() >= talent->cost;
  point->SetText(Format(hasPoints ? "<sprite name=\"talent_point\"> {0}"
                                  : "<sprite name=\"talent_point\"> <color=#ff8a8e>{0}</color>",
                        talent->cost));
}

// --- What the player does ---

void Popup_ColleagueTechTree::OnClickHelp() { Popup_Help::Open("Help_Colleage"); }

void Popup_ColleagueTechTree::OnClickLevelUp() {
  const auto ally = Info();
  if (!ally || !ally->TechTreeLevelUp(nowTechTreeId)) {
    longButton->Stop();
    return TellWhyNot();
  }
  levelUpAni->SetTrigger("upgrade");
  const auto item = std::ranges::find(instantiatedItem, nowTechTreeId,
                                      [](const auto& one) { return one->techTreeId; });
  (*item)->ani->SetTrigger("upgrade");
  SoundManager::Instance().PlaySfx("Btn_Levelup");
  if ((*item)->IsMaxLevel()) longButton->Stop();
  _Refresh();
  BattlePower::Show();
}

void Popup_ColleagueTechTree::TellWhyNot() const {
  const auto ally = Info();
  const auto learned = ally ? ally->GetTechTreeInfo(nowTechTreeId) : nullptr;
  ToastMessageConnector::Tell(!ally                              ? "ally_toast_not_owned"
                              : learned && learned->IsMaxLevel() ? "growth_toast_max"
                              : ally->CanTechTreeLevelUp(nowTechTreeId, false)
                                  ? "ally_toast_points"
                                  : "ally_toast_talent_before");
}

void Popup_ColleagueTechTree::OnClickReset() {
  if (const auto question = PopupConnector::Show<Popup_Question>())
    question
        ->SetText(StringUtil::GetString("colleague_popup_title_techtree_reset"),
                  StringUtil::GetString("colleague_popup_techtree_reset_desc"))
        .SetEvent({this, [](Popup_ColleagueTechTree& self, const PopupEventDataPtr&,
                            PopupEventType answer) { self.OnAnswer(answer); }});
}

void Popup_ColleagueTechTree::OnAnswer(PopupEventType answer) {
  // A tap beside the question is a no.
  if (answer == PopupEventType::Screen) PopupConnector::Hide();
  if (answer != PopupEventType::Confirm || !ColleagueModel::ResetTechTree(colleagueId)) return;
  SetInfo(colleagueId);
  BattlePower::Show();
}

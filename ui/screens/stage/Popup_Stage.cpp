#include "ui/screens/stage/Popup_Stage.h"

#include <algorithm>

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/root/GameManager.h"
#include "game/settings/GameSetting.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StagePassModel.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/stages/DB_Stage.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/ItemTiles.h"
#include "ui/screens/passes/Popup_ChapterPass.h"

COMPONENT(Popup_Stage)
COMPONENT(UI_StageItem)

using Tandrel::StringUtil;

int64_t Popup_Stage::StageToFight() {
  return std::min(StageModel::GetHighestStageLevel() + 1,
                  DungeonModel::GetLastValidStageLevel(DungeonType::Normal));
}

namespace {

bool StageGate(const ShortcutEvent&) {
  PopupConnector::HideAll();
  BottomConnector::Hide();
  const auto popup = PopupConnector::Show<Popup_Stage>();
  if (!popup) return false;
  popup->SetEvent([](const PopupEventDataPtr&, PopupEventType type) {
    if (type == PopupEventType::GoStage)
      StageModel::GoDungeon(DungeonType::Normal, Popup_Stage::StageToFight());
    if (type == PopupEventType::ChapterPass) Popup_ChapterPass::Open();
    if (type == PopupEventType::StageRanking) ShortcutModel::Move(ShortcutType::StageRanking);
  });
  return true;
}

void GoDungeon(const NavigationEvent&) { ShortcutModel::Move(ShortcutType::StageGate); }

}  // namespace

ANSWERS(ShortcutEvent, ShortcutType::StageGate, StageGate)
ANSWERS(NavigationEvent, NavigationEventType::GoDungeon, GoDungeon)

BasePopup& Popup_Stage::_Show() {
  onEvent = nullptr;
  SetUI();
  return BasePopup::_Show();
}

void Popup_Stage::SetUI() {
  alarm->SetActive(StagePassModel::CheckRewardGetEnableInAllChapter());
  const auto place = StageModel::GetNextStageChapterData();
  const auto next = StageModel::GetNextStageData();
  chapter->SetText(Format("{0} {1} {2}", StringUtil::GetString("Chapter"), place->order(),
                          StageModel::GetNextStageChapterTitle()));
  stage->SetText(StringUtil::GetString("stage_title_number", next->orderInChapter()));
  background->SetSprite(place->fieldBackground());
  checkBox->SetActive(StageModel::GetHighestStageLevel() > 2);
  check->SetActive(Tandrel::GameManager::Instance().gameSetting->isNormalBattleAuto);

  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& one : StageModel::GetChapterNextStageList())
    rows.push_back(std::make_shared<ScrollData>(one->name()));
  scroll->Fill(rows);
  scroll->ShowFirst(next->orderInChapter() - 1);
}

BasePopup& Popup_Stage::_Refresh() {
  alarm->SetActive(StagePassModel::CheckRewardGetEnableInAllChapter());
  scroll->Redraw();
  return *this;
}

void Popup_Stage::OnClickAuto() {
  bool& isAuto = Tandrel::GameManager::Instance().gameSetting->isNormalBattleAuto;
  isAuto = !isAuto;
  check->SetActive(isAuto);
}

void UI_StageItem::Show() {
  const auto stage = StageModel::Get(record->identifier);
  const int64_t highest = StageModel::GetHighestStageLevel();
  const bool isWon = stage->level() <= highest;
  const bool isNext = stage->level() == highest + 1;
  const bool isClosed = !isWon && !isNext;
  const auto [place, code] = StageModel::GetStageTitle(record->identifier);
  title->SetText(code + " " + place);
  title->color = isClosed ? Color::Hex(0xc4b4a9) : Color();
  clear->SetActive(isWon);
  nowPanel->SetActive(isNext);
  offPanel->SetActive(isClosed);

  const AttributeType element = stage->attributeType();
  const bool hasBoss = element != AttributeType::None;
  bossIcon->SetActive(hasBoss && !isWon);
  attributeIcon->Owner().SetActive(hasBoss);
  if (hasBoss) attributeIcon->SetSprite("Battle_Attribute_" + EnumName(element));

  ItemTiles::Show(boxes, StageModel::GetNextReward(DungeonType::Normal, stage->level()));
}

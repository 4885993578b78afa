/*
 * Draws the title, kill count and time gauge of the running battle, and turns taps on its two
 * buttons into navigation events. The setters return the panel so that calls can be chained; the
 * overload of Set() that takes a stage goes through them for title, pointer and gauge. Taps leave
 * through onEvent, which the plain Set() clears, so a listener has to be given after it.
 */
#include "ui/hud/battle/StagePanel.h"

#include "battle/dungeons/DungeonModel.h"
#include "battle/stages/StageBaseInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/StagePanelConnector.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/IndicatorNew.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/quests/BattleLesson.h"

COMPONENT(StagePanel)

using Tandrel::StringUtil;

namespace {

// What is left of the time when it begins to press.
constexpr float pressing = 0.2f;

// A tower at level 12 gets the title of its dungeon, a space, and the floor text made with 12.
std::string TitleOf(const StageBaseInfo& stage) {
  if (stage.type == DungeonType::WorldBoss) return DungeonModel::GetWorldBossTitleText();
  if (stage.type != DungeonType::InfiniteTower) return stage.localizedName;
  // A tower has floors, as the page of the dungeons says too.
  return StringUtil::Local(DungeonModel::Get(stage.type)->titleLocalizationKey()) + " " +
         StringUtil::GetString("dungeon_tower_select_step", stage.Level());
}

}  // namespace

void StagePanel::OnCreate() { StagePanelConnector::controller = this; }

StagePanel& StagePanel::Set() {
  state = eState::None;
  return SetEvent(nullptr);
}

// Leaves state and onEvent as they are; only the plain Set() resets those.
StagePanel& StagePanel::Set(StageBaseInfo& stageInfo) {
  // Stays hidden until Select() asks the quests whether it is still needed.
  attributeIndi->SetActive(false);
  SetTitle(TitleOf(stageInfo));
  SetIndicator(stageInfo.type == DungeonType::Normal);
  imgKillIcon->Owner().SetActive(stageInfo.type != DungeonType::WorldBoss);
  imgKillIcon->SetSprite(stageInfo.type == DungeonType::Ruby ? "gauge_base_boss_icon"
                                                             : "gauge_base_kill_icon");
  return SetGauge(1);
}

// The number is cast unchecked, so callers must keep to the values of eState, -1 to 3.
StagePanel& StagePanel::SetState(int value) {
  state = static_cast<eState>(value);
  return SetGauge(0);
}

StagePanel& StagePanel::SetTitle(const std::string& text) {
  stage->SetText(text);
  return *this;
}

StagePanel& StagePanel::SetKillText(const std::string& text) {
  // Without this, a caller that repeats the same count would set off the pulse each time.
  if (killCount->GetText() == text) return *this;
  killCount->SetText(text);
  if (const auto pulse = imgKillIcon->Owner().Find<Animator>()) pulse->SetTrigger("show");
  return *this;
}

StagePanel& StagePanel::SetGauge(float gauge) {
  gaugeBoss->fill = gauge;
  // 0.15 presses; 0.2 does not, and neither does 0, so an empty gauge leaves the clock at rest.
  if (clock) clock->SetBool("pressing", gauge > 0 && gauge < pressing);
  return *this;
}

StagePanel& StagePanel::SetIndicator(bool isOn) {
  if (quitIndicator) quitIndicator->SetEnabled(isOn);
  return *this;
}

StagePanel& StagePanel::Select() {
  attributeIndi->SetActive(
      !Tandrel::QuestSystemSO::Instance()->CheckDailogue(BattleLesson::elementsSeen));
  return *this;
}

StagePanel& StagePanel::SetEvent(NavigationCallback value) {
  onEvent = std::move(value);
  return *this;
}

void StagePanel::OnClickMenu() { onEvent(nullptr, NavigationEventType::BattleMenu); }

void StagePanel::OnClickAttribute() {
  // Goes out at once, without asking the quests; the next Select() decides anew.
  attributeIndi->SetActive(false);
  onEvent(nullptr, NavigationEventType::AttributeInfo);
}

#include "battle/stages/NormalStage.h"

#include <algorithm>
#include <utility>

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/drops/DropSpawner.h"
#include "battle/field/BackgroundSO.h"
#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/spawners/CharacterSpawner.h"
#include "battle/stages/BattleHappenings.h"
#include "battle/stages/NormalStageInfo.h"
#include "battle/stages/StageBattleInfo.h"
#include "battle/stages/StageModel.h"
#include "battle/stages/StageSO.h"
#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "framework/sound/SoundManager.h"
#include "game/cheats/CheatSO.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/DisplayBoardPanelConnector.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/RandomUtil.h"
#include "game/root/GameManager.h"
#include "game/scenes/LoadingManager.h"
#include "game/settings/GameSetting.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/quests/BattleLesson.h"
#include "tables/stages/DB_Stage.h"
#include "tables/stages/DB_StageChapter.h"
#include "tables/stages/DB_StageEnemy.h"

COMPONENT(NormalStage)

using Tandrel::GameManager;
using Tandrel::RandomUtil;

namespace {

// Its place on the display board.
constexpr int bossBanner = 0;

constexpr const char* bossMusic = "Bgm_Boss";

// For how long a victory is seen before its result covers the field.
constexpr double foeFalls = 1;
constexpr double bossFalls = 2;

// After so many seconds the lesson about the elements goes on without the player's look at them.
constexpr double lookPatience = 15;

}  // namespace

NormalStageInfo* NormalStage::StageInfo() const {
  return dynamic_cast<NormalStageInfo*>(stageInfo.get());
}

bool NormalStage::IsPopupOpen() { return PopupConnector::IsOpen(); }

// --- Setting up ---

void NormalStage::OnStart() {
  SetGauge(1);
  InitBattle();
  DisplayBoardPanelConnector::Set();
  State(StageStateType::WaitStage).OnEnter += {this, &NormalStage::OnEnterReadyBattle};
  State(StageStateType::RestartStage).OnEnter += {this, &NormalStage::OnEnterRestartBattle};
  State(StageStateType::StageBattle).OnEnter += {this, &NormalStage::OnEnterStageBattle};
  State(StageStateType::LoseBattle).OnEnter += {this, &NormalStage::OnEnterLoseStageBattle};
  State(StageStateType::WinBattle).OnEnter += {this, &NormalStage::OnEnterWinBattle};
  characterSpawner->SetGameOver({this, &NormalStage::LoseBattle});
  StageStart();
}

int64_t NormalStage::GetNowNormalStageOrder() {
  const int64_t highest = StageModel::GetHighestStageLevel();
  if (StageModel::IsValidStageOrder(highest + 1)) return highest + 1;
  // The road may have been longer when he went it.
  return std::min(highest, StageModel::GetLastStageLevel());
}

void NormalStage::SetStageInfo() {
  stageInfo = std::make_unique<NormalStageInfo>(
      StageModel::GetStageName(DungeonType::Normal, GetNowNormalStageOrder()));
  if (stageBattleInfo)
    stageBattleInfo->SetNewLevel(stageInfo->Level(), false);
  else
    stageBattleInfo = std::make_unique<StageBattleInfo>(stageInfo->Level(), true);
}

void NormalStage::PreBattleWork() {
  DisplayBoardPanelConnector::Stop(bossBanner);
  isBossAppear = false;
  // A lesson ends with its stage: it must not keep the pause menu closed in the next.
  isPlayTuto = false;
  SetStageInfo();
  PlayMusic();
  ResetView();
  SetKillCount(0);
}

void NormalStage::PlayMusic() const {
  const auto& tunes = stageSO->chapterMusic;
  const auto chapter = static_cast<size_t>(StageInfo()->chapterData->order() - 1);
  SoundManager::Instance().PlayBgm(chapter < tunes.size() ? tunes[chapter] : stageSO->music);
}

void NormalStage::SetPlace() {
  const auto place = DataAsset::Load<BackgroundSO>(StageInfo()->chapterData->mapBackground());
  SetBackground(place->NameAt(StageInfo()->stageData->orderInChapter()));
}

void NormalStage::OnEnterReadyBattle() {
  PreBattleWork();
  SetPlace();
  SetBattleBuff();
  LoadingManager::Instance().ShowTransparent();
  SetMyCharacters();
  characterSpawner->SetMyCharacterMoveAnimation(true);
  StartTask().Forget();
}

void NormalStage::OnEnterRestartBattle() {
  enemySpawner->RemoveAllEnimies();
  PreBattleWork();
  SetPlace();
  RespawnMyCharacters();
  RefreshBattleBuff();
  SetBattleBuff();
  StartTask().Forget();
}

// --- Lessons ---

void NormalStage::StartTuto(const Callback<void()>& onComplete) {
  LoadingManager::Instance().Hide();
  if (stageInfo->stageName == "Chapter1Stage1")
    return BeginTuto({BattleLesson::fight, BattleLesson::buffOffer, BattleLesson::buffPicked},
                     onComplete);
  if (stageInfo->stageName == "Chapter2Stage1")
    return BeginTuto(
        {BattleLesson::elements, BattleLesson::elementsSeen, BattleLesson::elementsLearnt},
        {this, &NormalStage::ShowStageBoard});
  onComplete();
}

// Each try holds all of it anew.
void NormalStage::BeginTuto(std::initializer_list<const char*> dialogues,
                            const Callback<void()>& onComplete) {
  isPlayTuto = true;
  // He has arrived, and listens.
  characterSpawner->SetMyCharacterMoveAnimation(false);
  for (const char* dialogue : dialogues)
    Tandrel::QuestSystemSO::Instance()->RemoveDialogue(dialogue);
  CheckTuto(*dialogues.begin(), onComplete);
}

void NormalStage::CheckTuto(const std::string& identifier, const Callback<void()>& onComplete) {
  auto& quests = *Tandrel::QuestSystemSO::Instance();
  if (quests.DialogueOpen(identifier, onComplete)) quests.AddDialogue(identifier);
}

// The player looks at the stage's board; closing it goes on with TutoNext.
void NormalStage::ShowStageBoard() {
  if (NavigationConnector::IsEmpty()) return TutoNext();
  NavigationConnector::Select(NavigationPanel::StageInfo);
  AwaitLook();
}

// The fight waits for it, and he may have left it to fight by itself.
void NormalStage::AwaitLook() {
  look = Tween::Call(lookPatience, {this, &NormalStage::GoOnWithoutLook});
}

void NormalStage::GoOnWithoutLook() {
  // Closing the elements goes on, too.
  if (IsPopupOpen()) return AwaitLook();
  Tandrel::QuestSystemSO::Instance()->AddDialogue(BattleLesson::elementsSeen);
  // Takes its arrow away.
  NavigationConnector::Select(NavigationPanel::StageInfo);
  TutoNext();
}

void NormalStage::TutoNext() {
  look.Kill();
  CheckTuto(BattleLesson::elementsLearnt, {this, [](NormalStage& battle) {
                                             battle.isPlayTuto = false;
                                             battle.EnterStageBattle();
                                           }});
}

// --- The fight ---

void NormalStage::EnterStageBattle() {
  RequirementItemSO::Get(E_Requirement::StagePlayCount)->LogValue(1);
  mainCameraBehaviour->SetMainCamTargetPositionToMove(true);
  StartBattleBuff();
  SpawnEnemy();
  StartGauge(stageInfo->duration);
  isGameOn = true;
  characterSpawner->SetMyCharacterMoveAnimation(true);
}

bool NormalStage::SpawnEnemy() {
  if (!BaseBattle::SpawnEnemy()) return false;
  const auto& foes = enemySpawner->enemyInBattle;
  const auto boss = std::ranges::find_if(
      foes, [](const auto& foe) { return foe->enemyInfo.enemyType == EnemyType::Boss; });
  if (!isBossAppear && boss != foes.end()) {
    isBossAppear = true;
    SoundManager::Instance().PlayBgm(bossMusic);
    DisplayBoardPanelConnector::Play(bossBanner, 0);
    DisplayBoardPanelConnector::SetClose({});
    if (!DisplayBoardPanelConnector::IsEmpty())
      (*boss)->ShowHealthElsewhere({this, [](NormalStage&, float health) {
                                      DisplayBoardPanelConnector::SetGauge(bossBanner, health);
                                    }});
  }
  return true;
}

void NormalStage::OnEnemyDead(EnemyBehaviour& enemy) {
  if (enemy.enemyInfo.enemyType == EnemyType::Boss) DisplayBoardPanelConnector::Stop(bossBanner);
  Drop(enemy);
  if (battleBuff)
    battleBuff->AddGauge(static_cast<int>(enemy.enemyInfo.Data()->CombatEffectCost()));
  BaseBattle::OnEnemyDead(enemy);
}

void NormalStage::Drop(const EnemyBehaviour& enemy) const {
  const auto diceOrRuby = [](float rubyRate) {
    return RandomUtil::GetRandom01() > rubyRate ? "Dice" : "Ruby";
  };
  const auto& figure = *enemy.CharacterSpineSO();
  if (enemy.isBoss) {
    for (int i = 0; i < stageSO->dropCountForBoss; ++i)
      dropSpawner->SpawnItem(diceOrRuby(stageSO->dropRubyRateInBoss),
                             stageSO->dropInterval * static_cast<float>(i),
                             enemy.transform().Position());
  } else if (!figure.hasFixedY) {
    for (int i = 0; i < stageSO->dropCountForNormal; ++i)
      dropSpawner->SpawnItem("Dice", 0, enemy.transform().Position());
  } else if (figure.hasShadow) {
    // What flies lets it fall to the ground below.
    for (int i = 0; i < stageSO->dropCountForNormal; ++i)
      dropSpawner->SpawnItem(diceOrRuby(0.5f), 0, enemy.shadow->Position());
  }
}

void NormalStage::OnTimeUp() {
  if (!GameManager::Instance().cheat->isEndlessBattle()) LoseBattle();
}

// --- Won ---

void NormalStage::OnEnterWinBattle() {
  EndBattle();
  SetStageClear(0);
  const bool isShown = ShowVictory();
  // Nobody would see them walk off behind a result.
  characterSpawner->EndBattle(
      isShown ? 0 : static_cast<float>(stageSO->stageWaitForWinMilliseconds) / 1000);
  if (!isShown) GoOnLater().Forget();
}

bool NormalStage::ShowVictory() {
  if (const int gold = battleBuff ? battleBuff->GetAddGold() : 0; gold > 0)
    stageBattleInfo->rewards["Gold"] += gold;
  EndBattleBuff();
  const auto rewards = std::exchange(stageBattleInfo->rewards, {});
  return Answers<BattleWon>::Ask({*this, rewards, isBossAppear ? bossFalls : foeFalls});
}

Task<> NormalStage::GoOnLater() {
  co_await Delay(stageSO->stageWaitForWinMilliseconds / 1000.0, ctsForScene);
  NextStage();
}

void NormalStage::GoOn() {
  GameManager::Instance().gameSetting->isNormalBattleAuto ? NextStage() : GoHome();
}

// --- Lost ---

void NormalStage::OnEnterLoseStageBattle() {
  EndBattle();
  ShowDefeat().Forget();
}

Task<> NormalStage::ShowDefeat() {
  const int buffCount = battleBuff ? battleBuff->count : 0;
  EndBattleBuff();
  LoadingManager::Instance().ShowTransparent();
  co_await DelayReal(DefeatSeconds(), ctsForScene);
  StageModel::LogPlayData(*stageInfo, startTime, buffCount, StageResult::Lose, 0);
  LoadingManager::Instance().Hide();
  if (!Answers<BattleLost>::Ask({*this})) RestartBattle();
}

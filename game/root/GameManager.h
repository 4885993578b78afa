#pragma once

#include <array>
#include <memory>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "game/scenes/FieldSceneFlowState.h"

class AdvertisementSystem;
class AfkModel;
class AlarmManager;
class BackgroundBehaviour;
class CharacterSpawner;
class CheatSO;
class EnemySpawner;
class GameConfig;
class GameEventSystem;
class GameSetting;
class IBattle;
class InventorySystemSO;
class MailSystem;
class McSkillModel;
class RequirementSystemSO;
class SpiritStoneLoaderSO;
class StatusConnector;
class UI_EffectSpawner;
class UserInfoModel;
enum class DungeonType : int;
enum class SceneType : int;

namespace Tandrel {

class QuestSystemSO;

// The battle power may have moved, and nothing more is to come at once.
struct BattlePowerReady {};

// The game's root. It comes with the hub scene, before all else there, outlives every scene after
// that, and holds what there is one of in the whole game: the player's state and systems that live
// on it. It gives the battle its frames, and begins the days. How the systems start and what a day
// brings them stands in startup/GameCourse.cpp.
class GameManager : public Component {
 public:
  // Before the hub scene has made it, asking ends the callback that asks.
  static GameManager& Instance() { return *instance; }
  static bool Exists() { return static_cast<bool>(instance); }

  // Keeps the player's state in a file on the device, and loads it from there.
  bool isLocalData = false;
  // Plays with a prepared state, of which nothing is saved.
  bool isUserInfoPlanned = false;

  Ref<UserInfoModel> userInfo;
  Ref<RequirementSystemSO> requirementSystem;
  Ref<QuestSystemSO> questSystem;
  Ref<StatusConnector> statusConnector;
  Ref<GameConfig> gameConfig;
  Ref<InventorySystemSO> inventorySystem;
  Ref<AdvertisementSystem> advertisementSystem;
  Ref<AfkModel> afkModel;
  Ref<CheatSO> cheat;
  Ref<GameSetting> gameSetting;
  Ref<SpiritStoneLoaderSO> spiritStoneLoader;
  Ref<McSkillModel> mcSkillModel;
  FIELDS(isLocalData, userInfo, requirementSystem, questSystem, statusConnector, gameConfig,
         inventorySystem, advertisementSystem, afkModel, cheat, gameSetting, spiritStoneLoader,
         mcSkillModel)

  std::shared_ptr<MailSystem> mailSystem;
  std::shared_ptr<GameEventSystem> gameEventSystem;
  std::shared_ptr<AlarmManager> alarmManager;

  // Empty between battles, and once the battle's scene is gone.
  Ref<IBattle> nowBattle;
  // Which battle the next battle scene fights; at first the road.
  DungeonType nowDungeon{};
  int64_t nowDungeonLevel = 0;

  FieldSceneFlowState startRunStep = FieldSceneFlowState::None;
  // The device was asleep for long, and the player has not seen yet what that has earned.
  bool hasSlept = false;
  // How much of the town is open. -1 until the town says.
  int townBoundIndex = -1;
  // Runs once, when the hub is back after a battle.
  Callback<void()> afterBattleSceneEvent;
  // Turns the town's camera to a building.
  Callback<void(SceneObject&)> onTown;
  // The town's, which sets it when its scene starts.
  Ref<UI_EffectSpawner> townEffectSpawner;

  static SceneType nowScene();
  static bool isBattleScene();
  bool isDevBuild() const;

  // What the current battle's scene holds; empty without a battle.
  Ref<BackgroundBehaviour> Background() const;
  Ref<::EnemySpawner> EnemySpawner() const;
  Ref<::CharacterSpawner> CharacterSpawner() const;
  // The battle's, or in the hub the town's.
  Ref<UI_EffectSpawner> UiEffectSpawner() const;
  // Whether a battle is on.
  bool CanUpdate() const;
  // The game's speed when nothing slows it.
  float GetNowTimeScale() const { return timeArray[nowScaleOrder]; }

  // A battle that begins says so; the one before ends.
  void ChangeBattle(IBattle& battle);
  // After a change that may move the battle power: shows the banner so many seconds later. Of many
  // changes at once, the first counts.
  void ReadyBattlePower(float autoShow = 0.1f);
  void ShowBattlePower();
  void OnBuildingFocused(SceneObject& building) { onTown(building); }
  // Has the equipment push its stats again.
  void SetStatusRefresh();

  void StartDaily();
  void DailyRefresh();
  void HourlyRefresh();

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;
  void OnPause(bool isPaused) override;
  void OnQuit() override;
  void OnDestroy() override;

 private:
  static constexpr std::array timeArray{0.f,   0.1f, 0.2f,  0.3f, 0.5f, 0.75f, 1.f,
                                        1.25f, 1.5f, 1.75f, 2.f,  3.f,  5.f,   7.f,
                                        10.f,  15.f, 20.f,  25.f, 30.f, 40.f,  50.f};
  static constexpr int defaultScaleOrder = 6;
  static inline Ref<GameManager> instance;

  bool IsRoot() const { return instance.Get() == this; }
  void BeginDay(bool isPlaying);

  int nowScaleOrder = defaultScaleOrder;
  double battlePowerReadyTime = -1;
};

}  // namespace Tandrel

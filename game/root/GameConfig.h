#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/core/Math.h"
#include "game/root/PetPosition.h"

struct GachaTreasureConfig;

// How this build is configured, and how battles look. Positions are in scene units, times in
// seconds, angles in degrees; a range is its lowest and its highest value.
class GameConfig : public DataAsset {
 public:
  // For developers: their cheats, servers and logs.
  bool isDevBuild = false;
  // For the alternative Android store, and for Apple's.
  bool isOneStore = false;
  bool isApple = false;
  // Where the game's server is, "https://play.example.com"; empty while it lies within the game.
  std::string serverAddress;
  // Where patches of the content come from; it ends with a "/".
  std::string contentAddress;

  // Show texts in one language whatever the device speaks: the first that is set in the order
  // English, Japanese, Portuguese, Chinese, Spanish.
  bool checkEng = false;
  bool checkJp = false;
  bool checkPt = false;
  bool checkEs = false;
  bool checkZh = false;

  // Whether the time that a combo of three hits has to spare goes to its last hit or to all three.
  bool isRestFinal = false;

  std::shared_ptr<GachaTreasureConfig> gachaTreasureConfig;

  // The white bar that trails behind a health bar.
  float hpWhiteBarDuration = 0.3f;
  float hpWhiteBarDelay = 0.2f;

  // --- The hero and the camera ---
  float summonSkillWaitDuration = 1;
  Vec3 petFirstPosition;
  Vec3 petInterval;
  std::vector<Vec2> summonPositions;
  // 0.1 and less is off.
  float humanAttackTimeScale = 0;
  float cameraXInMove = -1;
  float defaultOrthographicSize = 6;
  float runCameraOrhthographicSize = 6.8f;
  // He starts at this share of his speed, reaches all of it after so long, and starts anew when he
  // has stood still for longer than the last.
  float minMoveSpeedMultiplier = 0.5f;
  float maxMoveChargeTime = 1.5f;
  float moveResetTime = 0.5f;

  // --- Knock-back, by who deals it ---
  float bossYpos = 2.2f;
  bool isBossKnockBackOn = false;
  float knockBackBossX = 0.5f;
  float knockBackBossSpeed = 2;
  float knockBackBossAngle = 33.63f;
  bool isGorillaInBackground = false;
  Vec3 gorillaPosition{-3, 1.95f};
  Vec3 gorillaRockPosition{-0.36f, 2.95f};
  Vec3 gorillaRockScale{1, 1, 1};
  float gorillaRockDuration = 0.5f;
  float gorillaRockKnockBackDelay = 0.3f;
  float knockBackGorillaX = 1;
  float knockBackGorillaActionDuration = 0.5f;
  float knockBackGorillaTotalDuration = 1;
  float knockBackGorillaAfterDelay = 0.5f;
  float knockBackX = 4;
  float knockBackActionDuration = 0.2f;
  float knockBackTotalDuration = 0.4f;
  float knockBackCharacterAngle = -64.63f;
  Vec2 wolfEffectDash1Position{-1.44f, 1.45f};
  Vec2 wolfEffectDash2Position{-0.792f, 1.34f};
  Vec2 bearEffectDash1Position{-1.44f, 1.45f};
  Vec2 bearEffectDash2Position{-0.792f, 1.34f};
  float minotaurosSpeed = 0;
  float minotaurosAttackRange = 1;
  float knockBackMinotaurosX = 6;
  Vec2 knockBackMinotaurosRandomRange{0.5f, 1.5f};
  float knockBackMinotaurosActionDuration = 0.2f;
  float knockBackMinotaurosTotalDuration = 0.4f;
  float knockBackMinotaurosCharacterAngle = -64.63f;
  float blackPantherKnockBackDelay = 0.7f;
  float blackPantherJumpDelayInAttack = 0.2f;
  float blackPantherJumpDurationInAttack = 0.2f;
  float moveBlackPantherX = 4;
  float knockBackBlackPantherRange = 7;
  float knockBackBlackPantherX = 6;
  float knockBackBlackPantherY = 1;
  Vec2 knockBackBlackPantherRandomRange{-0.5f, 0.5f};
  float knockBackBlackPantherActionDuration = 0.2f;
  float knockBackBlackPantherTotalDuration = 0.4f;
  float knockBackBlackPantherCharacterAngle = -64.63f;
  std::vector<Vec3> rhinoPosition;
  float rhinoDuration = 1.5f;
  float knockBackRhinoX = 6;
  Vec2 knockBackRhinoRandomRange{0.5f, 1.5f};
  float rhinoAttackDelay = 0.2f;
  float knockBackRhinoActionDuration = 0.2f;
  float knockBackRhinoTotalDuration = 0.4f;
  float knockBackRhinoCharacterAngle = -64.63f;
  float knightCatDuration = 1.5f;
  Vec2 knockBackKnightCatRandomRange{0.5f, 1.5f};
  float knightCatAttackDelay = 0.2f;
  float knockBackKnightCatX = 6;
  float knockBackKnightCatActionDuration = 0.2f;
  float knockBackKnightCatTotalDuration = 0.4f;
  float knockBackKnightCatCharacterAngle = -64.63f;

  // --- Enemies ---
  float enemyBossYpos = 1.3f;
  float enemyXRandomInterpolation = 0;
  int enemyGroupUnitCount = 0;
  // Between the groups of a wave, and between the units of a group.
  float enemyGroupXInterval = 0;
  float enemyGroupXIntervalOfUnit = 0;
  Vec2 enemyYPositionRandomRange;
  float enemyCatercornerMultiplier = 0;
  Vec2 worldBossPosition;

  // --- The colleague ---
  float colleagueSkillWaitDuration = 1.5f;
  float colleagueSkillEnterSpeed = 5;
  float colleagueSkillExitSpeed = 5;
  float colleagueSkillGoalX = 7;
  float colleagueSkillRespawnX = -5;
  float colleagueFrontX = 1;
  float colleagueBackX = 0.3f;
  Vec2 colleagueRandomYRange{-0.2f, 0.2f};
  float colleagueSpeedFront = 0.25f;
  float colleagueSpeedBack = 0.1f;

  // --- The pet, which starts at the first of these positions ---
  std::vector<Vec3> petPositionFor5{{-1.771f, 1.381f}, {-1.464f, 1.712f}, {-1.464f, 1.057f},
                                    {-2.237f, 1.621f}, {-2.237f, 1.132f}, {-2.937f, 1.732f}};
  float petDistanceToMoving = -1;
  float petAttackDealy = 0.3f;
  float petXRandomPositionRange = 0.2f;
  float petRandomSpeedRange = 0.1f;
  float petSpeedRandomizeInterval = 5;
  float petWhenXDistanceClose = 0.9f;
  float petWhenXDistance0_5 = 0.95f;
  float petWhenXDistance1_5 = 1;
  float petWhenXDistance2_5 = 1.2f;
  float petWhenXDistance3_5 = 1.5f;
  float petWhenXDistance4_5 = 1.8f;
  float petBulletSpeed = 10;
  float petBulletScale = 0.3f;
  float petBulletDuration = 5;
  float petBulletHeight = 10;
  float petBulletDelay = -1;

  // How far damage numbers scatter.
  float damageEffectPetRandomRadius = 0.5f;
  float damageEffectRandomRadius = 0.5f;

  std::vector<PetPosition> petPositions;

  // --- Icons that fly to where a reward goes ---
  float uiDropSpeed = 0;
  float uiDropSpawnRandomRadius = 0;
  int uiDropCountMax = 0;
  float uiDropCurveHeight = 0;

  FIELDS(isDevBuild, isOneStore, isApple, serverAddress, contentAddress, checkEng, checkJp, checkPt,
         checkEs, checkZh, isRestFinal, hpWhiteBarDuration, hpWhiteBarDelay,
         summonSkillWaitDuration, petFirstPosition, petInterval, summonPositions,
         humanAttackTimeScale, cameraXInMove, defaultOrthographicSize, runCameraOrhthographicSize,
         minMoveSpeedMultiplier, maxMoveChargeTime, moveResetTime, bossYpos, isBossKnockBackOn,
         knockBackBossX, knockBackBossSpeed, knockBackBossAngle, isGorillaInBackground,
         gorillaPosition, gorillaRockPosition, gorillaRockScale, gorillaRockDuration,
         gorillaRockKnockBackDelay, knockBackGorillaX, knockBackGorillaActionDuration,
         knockBackGorillaTotalDuration, knockBackGorillaAfterDelay, knockBackX,
         knockBackActionDuration, knockBackTotalDuration, knockBackCharacterAngle,
         wolfEffectDash1Position, wolfEffectDash2Position, bearEffectDash1Position,
         bearEffectDash2Position, minotaurosSpeed, minotaurosAttackRange, knockBackMinotaurosX,
         knockBackMinotaurosRandomRange, knockBackMinotaurosActionDuration,
         knockBackMinotaurosTotalDuration, knockBackMinotaurosCharacterAngle,
         blackPantherKnockBackDelay, blackPantherJumpDelayInAttack,
         blackPantherJumpDurationInAttack, moveBlackPantherX, knockBackBlackPantherRange,
         knockBackBlackPantherX, knockBackBlackPantherY, knockBackBlackPantherRandomRange,
         knockBackBlackPantherActionDuration, knockBackBlackPantherTotalDuration,
         knockBackBlackPantherCharacterAngle, rhinoPosition, rhinoDuration, knockBackRhinoX,
         knockBackRhinoRandomRange, rhinoAttackDelay, knockBackRhinoActionDuration,
         knockBackRhinoTotalDuration, knockBackRhinoCharacterAngle, knightCatDuration,
         knockBackKnightCatRandomRange, knightCatAttackDelay, knockBackKnightCatX,
         knockBackKnightCatActionDuration, knockBackKnightCatTotalDuration,
         knockBackKnightCatCharacterAngle, enemyBossYpos, enemyXRandomInterpolation,
         enemyGroupUnitCount, enemyGroupXInterval, enemyGroupXIntervalOfUnit,
         enemyYPositionRandomRange, enemyCatercornerMultiplier, worldBossPosition,
         colleagueSkillWaitDuration, colleagueSkillEnterSpeed, colleagueSkillExitSpeed,
         colleagueSkillGoalX, colleagueSkillRespawnX, colleagueFrontX, colleagueBackX,
         colleagueRandomYRange, colleagueSpeedFront, colleagueSpeedBack, petPositionFor5,
         petDistanceToMoving, petAttackDealy, petXRandomPositionRange, petRandomSpeedRange,
         petSpeedRandomizeInterval, petWhenXDistanceClose, petWhenXDistance0_5, petWhenXDistance1_5,
         petWhenXDistance2_5, petWhenXDistance3_5, petWhenXDistance4_5, petBulletSpeed,
         petBulletScale, petBulletDuration, petBulletHeight, petBulletDelay,
         damageEffectPetRandomRadius, damageEffectRandomRadius, petPositions, uiDropSpeed,
         uiDropSpawnRandomRadius, uiDropCountMax, uiDropCurveHeight)

  // Empty until a configuration is installed.
  static Ref<GameConfig> Instance() { return instance; }
  // Makes this the build's configuration.
  void Set();

  // Of the first entry for so many pets, or else of the first of all; null when there is none.
  const PetPosition* GetPetPosition(int petCount) const;

 private:
  static inline Ref<GameConfig> instance;
};

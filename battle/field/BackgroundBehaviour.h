#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

class SceneObject;

ENUM(AlignmentType, Center = 0, Top = 1, Bottom = 2, Custom = 3)

// The ground of a battle. The hero stays where he is on the screen, and the world moves past him:
// the ground's tiles, which come round again without end, and whatever stands on it.
class BackgroundBehaviour : public Component {
 public:
  // Side by side, each so many world units wide.
  std::vector<Maybe<SceneObject>> backgrounds;
  float nowBackgroundInterval = 0;
  AlignmentType alignmentType = AlignmentType::Custom;
  float alignmentCustomY = 0;
  SpritePtr defaultSprite = nullptr;
  FIELDS(backgrounds, nowBackgroundInterval, alignmentType, alignmentCustomY, defaultSprite)

  Event<> onEnterBackgroundMove;
  Event<> onEnterBackgroundStop;
  // With how far it went.
  Event<float> onBackgroundMove;

  // One step of the way. It carries all that stands on the ground, or all but the foes.
  void TranslateX(float amount, bool isExceptEnemy);
  // The same, while nobody walks.
  void KnockBackMc(float amount);
  // The party stands from now on.
  void CheckStop();
  float deltaMovePosX() const { return lastStep; }

  // Whatever is gone, or back in its pool, leaves by itself.
  void AddExtra(SceneObject& object);
  void RemoveExtra(SceneObject& object);
  size_t CountExtras() const { return extraObjects.size(); }

  // Lays the ground with one picture.
  void Set(SpritePtr picture, AlignmentType alignment, float scale);
  // Puts its tiles back in a row, as large as they are drawn.
  void SetStageBackground();
  // The tile farthest to the right.
  Ref<SceneObject> GetNowBackground() const;

 private:
  void Step(float amount, bool isExceptEnemy);

  std::vector<Ref<SceneObject>> extraObjects;
  float lastStep = 0;
};

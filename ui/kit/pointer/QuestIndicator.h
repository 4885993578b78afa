#pragma once

#include "engine/core/Component.h"
#include "tables/quests/IndicatorType.h"

class AnimPlayer;

// A glow around something on the screen, while the main quest leads there first. It shows the
// place; the hand (IndicatorNew) shows the way.
//
//   <Use template="QuestGlow" type="Gate"/>     in the button that shall glow
class QuestIndicator : public Component {
 public:
  IndicatorType type = IndicatorType::None;
  Ref<SceneObject> indicator;
  // Its trigger "hide" plays before the glow goes.
  Ref<AnimPlayer> anim;
  FIELDS(type, indicator, anim)

  void SetUI();

 protected:
  void OnCreate() override;
  void OnStart() override { Register(); }
  void OnEnable() override { Register(); }
  void OnDisable() override;

 private:
  void Register();
  void Subscribe() { SetUI(); }
};

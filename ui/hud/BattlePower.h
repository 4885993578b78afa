#pragma once

#include "engine/core/Component.h"
#include "engine/system/BigInteger.h"

class Animator;
class Text;

// The banner that tells how the player's battle power has changed.
class BattlePower : public Component {
 public:
  // Has the state "gone" and the triggers "upgrade" and "downgrade".
  Ref<Animator> ani;
  Ref<Text> power;
  Ref<Text> change;
  Ref<SceneObject> inner;
  FIELDS(ani, power, change, inner)

  // Nothing when it is as it was, and in a scene without a banner.
  static void Show();

 protected:
  void OnCreate() override { Instance = this; }
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  void ShowChange();

  static inline Ref<BattlePower> Instance;
  // What it tells of.
  BigInteger from;
  BigInteger shown;
};

#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class SpriteView;
class Text;

// The first thing to see while the game's own scenes are being built: a walk through the land.
class SmallScene : public Component {
 public:
  // From the back to the front, each with its speed in units a second.
  std::vector<Ref<SpriteView>> layers;
  std::vector<float> speeds;
  // Greets in Korean and in English.
  Ref<Text> greeting;
  Ref<SceneObject> panel;
  Ref<Animator> panelAnimator;
  FIELDS(layers, speeds, greeting, panel, panelAnimator)
  METHODS(Open, Close, OnClosed)

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Open();
  void Close();
  void OnClosed();
};

#pragma once

#include "engine/motion/Tween.h"
#include "framework/base/Singleton.h"

// Covers the screen while the player has to wait: for a scene, for the server, or, unseen, for an
// animation. There is one cover for all: the last call counts.
class LoadingManager : public Singleton<LoadingManager> {
 public:
  Ref<SceneObject> canvas;
  // What it shows while the server, or a scene, is on its way.
  Ref<SceneObject> goNetwork;
  Ref<SceneObject> goPage;
  // Takes all taps and shows nothing.
  Ref<SceneObject> goTransparent;
  FIELDS(canvas, goNetwork, goPage, goTransparent)

  bool isShow = false;

  void Show(bool isPage);
  void ShowTransparent();
  void Hide();

 protected:
  void Initialize() override;

 private:
  // Softly onto the new scene: after a short wait it would be a flash. Taps count meanwhile.
  void OpenPage();
  void EndPage();

  Tween opening;
};

#include "ui/screens/title/TitlePicture.h"

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "game/scenes/SceneLoader.h"
#include "ui/screens/title/TitleGauge.h"

COMPONENT(TitlePicture)

namespace {

// Above the loading overlay.
constexpr int foremost = 1001;
constexpr double secondsToFill = 0.15;
constexpr double secondsToOpen = 0.45;
// Into the valley, whose tree stands where the title's stood.
constexpr double closer = 1.35;

}  // namespace

Task<> TitlePicture::OpenOntoNextScene(Ref<TitleGauge> gauge) {
  Owner().SetParent(nullptr);
  Owner().KeepAcrossScenes();
  Owner().Find<Canvas>()->order = foremost;
  co_await WaitUntil([] {
    return SceneLoader::NowScene() != SceneType::Intro && !SceneLoader::Instance().isSceneLoading;
  });
  // The new scene's first frames are its slowest.
  co_await NextFrame();
  gauge->GlideTo(1, secondsToFill);
  co_await DelayReal(secondsToFill);
  Tween::Scale(Owner(), closer, secondsToOpen).Ease(Ease::InQuad).RealTime();
  co_await Tween::Fade(Owner(), 0, secondsToOpen).Ease(Ease::InQuad).RealTime();
  Owner().Destroy();
}

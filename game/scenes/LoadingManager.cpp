#include "game/scenes/LoadingManager.h"

#include "engine/content/ContentType.h"

COMPONENT(LoadingManager)

namespace {

constexpr double secondsToOpen = 0.25;

}  // namespace

void LoadingManager::Initialize() {
  EndPage();
  Hide();
}

void LoadingManager::Show(bool isPage) {
  ShowTransparent();
  goNetwork->SetActive(!isPage);
  if (!isPage) return;
  opening.Kill();
  goPage->SetAlpha(1);
  goPage->SetActive(true);
}

void LoadingManager::ShowTransparent() {
  isShow = true;
  canvas->SetActive(true);
  goTransparent->SetActive(true);
  goNetwork->SetActive(false);
  OpenPage();
}

void LoadingManager::Hide() {
  isShow = false;
  goTransparent->SetActive(false);
  goNetwork->SetActive(false);
  OpenPage();
}

void LoadingManager::OpenPage() {
  if (!goPage->IsActive()) return EndPage();
  if (!opening.IsRunning())
    opening = Tween::Fade(goPage, 0, secondsToOpen)
                  .RealTime()
                  .OnComplete({this, &LoadingManager::EndPage});
}

void LoadingManager::EndPage() {
  goPage->SetActive(false);
  canvas->SetActive(isShow);
}

#include "game/scenes/LoadingManager.h"

#include "engine/content/ContentType.h"

COMPONENT(LoadingManager)

void LoadingManager::Show(bool isPage) {
  isShow = true;
  canvas->SetActive(true);
  goPage->SetActive(isPage);
  goNetwork->SetActive(!isPage);
}

void LoadingManager::ShowTransparent() {
  isShow = true;
  canvas->SetActive(true);
  goPage->SetActive(false);
  goNetwork->SetActive(false);
  goTransparent->SetActive(true);
}

void LoadingManager::Hide() {
  isShow = false;
  for (const auto& part : {canvas, goPage, goNetwork, goTransparent}) part->SetActive(false);
}

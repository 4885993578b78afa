/*
 * Makes each tap on the button add 1 to the level of Training1.
 */
#include "shelf/cheats/LevelButton.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Button.h"
#include "framework/saved/UserInfoLong.h"
#include "game/save/UserInfoModel.h"

COMPONENT(LevelButton)

void LevelButton::OnEnable() {
  if (!model) return;
  // Clearing first keeps this at one handler however often it is enabled, but also drops handlers
  // that others added.
  button->onClick.Clear();
  button->onClick += {this, &LevelButton::OnClick};
}

void LevelButton::OnClick() { model->GetTraining("Training1")->Add(1, "Button"); }

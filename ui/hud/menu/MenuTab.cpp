#include "ui/hud/menu/MenuTab.h"

#include "engine/content/ContentType.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

COMPONENT(MenuTab)

namespace {

constexpr double openSize = 1.18;
constexpr double growTime = 0.12;
// Of what the game has not come to yet.
constexpr float closedAlpha = 0.35f;

}  // namespace

void MenuTab::OnCreate() {
  UI_Button::OnCreate();
  icon->SetSprite(picture);
}

MenuTab& MenuTab::_TurnOn(bool value) {
  UI_Button::_TurnOn(value);
  Tween::Scale(icon, value ? openSize : 1, growTime).RealTime();
  return *this;
}

MenuTab& MenuTab::_Set() {
  Set();
  return ShowWhetherOpen();
}

MenuTab& MenuTab::_Refresh() {
  Refresh();
  return ShowWhetherOpen();
}

MenuTab& MenuTab::ShowWhetherOpen() {
  icon->Owner().SetAlpha(isOpen() ? 1 : closedAlpha);
  return *this;
}

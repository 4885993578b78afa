#include "engine/ui/Button.h"
#include "framework/sound/SoundManager.h"

namespace {

constexpr const char* usual = "Btn_Ok";

// Every button of the game is heard, without a word in its template.
[[maybe_unused]] const bool isSet = [] {
  Button::playSound = [](const std::string& sound) {
    SoundManager::Instance().PlaySfx(sound.empty() ? usual : sound);
  };
  return true;
}();

}  // namespace

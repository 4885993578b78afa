#include "ui/kit/toast/ToastMessageItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "game/scenes/SceneLoader.h"

COMPONENT(ToastMessageItem)

namespace {

// In seconds: how long it stands before it fades, and how long that takes at least.
constexpr float steady = 0.5f;
constexpr float shortestFade = 0.5f;

// In canvas units. In a battle the skills stand below.
constexpr float step = 125;
constexpr float battleHeight = 640;

}  // namespace

ToastMessageItem& ToastMessageItem::Set() {
  Stop();
  onComplete = nullptr;
  Owner().SetActive(false);
  return *this;
}

ToastMessageItem& ToastMessageItem::ShowToast(const std::string& text, float duration) {
  message = text;
  textToast->SetText(message);
  SetPos(0);
  Owner().SetActive(true);
  Stand(duration);
  return *this;
}

void ToastMessageItem::Stand(float duration) {
  Stop();
  Owner().SetAlpha(1);
  // What stops the fight below stops no message. Half faded, neither its words nor those below them
  // can be read: that must not last.
  fading = Tween::Fade(this, 0, std::max(duration - steady, shortestFade))
               .Ease(Ease::InQuart)
               .Delay(steady)
               .RealTime();
  ending = Tween::Call(duration, {this, &ToastMessageItem::End}).RealTime();
}

ToastMessageItem& ToastMessageItem::SetComplete(Callback<void()> value) {
  onComplete = std::move(value);
  return *this;
}

void ToastMessageItem::SetPos(int num) {
  Box& box = Box::Of(Owner());
  box.x = 0;
  box.y = (SceneLoader::IsBattle() ? battleHeight : 0) + step * static_cast<float>(num);
  box.Changed();
}

void ToastMessageItem::Stop() {
  fading.Kill();
  ending.Kill();
}

void ToastMessageItem::End() {
  Owner().SetActive(false);
  onComplete();
}

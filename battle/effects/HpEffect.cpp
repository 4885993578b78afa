#include "battle/effects/HpEffect.h"

#include "battle/effects/TmpDamageSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/draw/Renderer.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"

COMPONENT(HpEffect)

namespace {

constexpr float widest = 1000;
// Of both sides, with some air.
constexpr float outline = 16;
constexpr float smallest = 0.65f;
constexpr float shortest = 0.45f;
constexpr float longest = 0.8f;

}  // namespace

void HpEffect::Set(const std::string& hp, const TmpForDamageAsset& asset) {
  ani->SetBool("isCritical", asset.effectType == DamegeEffectType::Critical);
  textLabel->SetText(hp);
  textLabel->size = asset.size;
  textLabel->outlineColor = asset.outlineColor;
  textLabel->outlineWidth = asset.outlineWidth;
  textLabel->gradient = asset.gradient;
}

void HpEffect::Show(float weight) {
  const float seconds = Lerp(shortest, longest, weight);
  const float scale = Lerp(smallest, 1.f, weight);
  Owner().SetLocalScale({scale, scale, 1});
  SetDuration(seconds);
  endTime = Time::Game() + seconds;
  ani->speed = longest / seconds;
}

void HpEffect::Grow() { ani->Play("grow"); }

Vec2 HpEffect::Size() {
  return (textLabel->WantedSize(widest) + Vec2{outline, 0}) *
         (Owner().LocalScale().x / Renderer::unitsPerWorldUnit);
}

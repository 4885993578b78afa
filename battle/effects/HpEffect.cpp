#include "battle/effects/HpEffect.h"

#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "ui/kit/text/TmpDamageSO.h"

COMPONENT(HpEffect)

void HpEffect::Set(const std::string& hp, Vec3 spawnPosition, const TmpForDamageAsset& asset) {
  ani->SetBool("isCritical", asset.effectType == DamegeEffectType::Critical);
  textLabel->SetText(hp);
  textLabel->size = asset.size;
  textLabel->outlineColor = asset.outlineColor;
  textLabel->outlineWidth = asset.outlineWidth;
  textLabel->gradient = asset.gradient;
  Owner().SetPosition(spawnPosition);
}

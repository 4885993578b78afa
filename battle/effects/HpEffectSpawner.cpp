#include "battle/effects/HpEffectSpawner.h"

#include <stdexcept>

#include "battle/hits/ActionInfo.h"
#include "battle/pools/PoolSO.h"
#include "engine/content/ContentType.h"
#include "framework/text/NumberDisplay.h"
#include "game/settings/GameSetting.h"
#include "ui/kit/text/TmpDamageSO.h"

COMPONENT(HpEffectSpawner)

void HpEffectSpawner::OnCreate() {
  damageSo = DataAsset::Load<TmpDamageSO>("TmpDamage");
  damageSo->Set();
  setting = DataAsset::Load<GameSetting>("GameSetting");
}

Ref<HpEffect> HpEffectSpawner::SpawnItem(double hp, Vec3 spawnPosition, const ActionInfo& info) {
  // Writing the number costs more than asking twice.
  if (!setting->isDamageOn) return nullptr;
  return SpawnItem(Tandrel::NumberDisplay::Divided(hp), spawnPosition, info);
}

Ref<HpEffect> HpEffectSpawner::SpawnItem(double hp, Vec3 spawnPosition) {
  return SpawnItem(hp, spawnPosition, ActionInfo());
}

Ref<HpEffect> HpEffectSpawner::SpawnItem(const std::string& hp, Vec3 spawnPosition,
                                         const ActionInfo& info) {
  std::string icon;
  if (info.isWeak) {
    // Wind has the icon of nature.
    const auto element =
        info.Attribute == AttributeType::Wind ? AttributeType::Nature : info.Attribute;
    icon = "<sprite name=\"Elemental" + EnumName(element) + "Icon\">";
  }
  return Show(icon + hp, spawnPosition, GetDamageAsset(info.isWeak, info.CriticalType));
}

Ref<HpEffect> HpEffectSpawner::SpawnMiss(Vec3 spawnPosition) {
  return Show("MISS", spawnPosition, GetMiss());
}

Ref<HpEffect> HpEffectSpawner::Show(const std::string& text, Vec3 position,
                                    const TmpForDamageAsset& style) {
  if (!setting->isDamageOn) return nullptr;
  const Ref<HpEffect> number = Ref<PoolableItem>(pool->Get("Normal")).As<HpEffect>();
  if (!number) return nullptr;
  // Dressed before it is shown: it pops as it is then.
  number->Set(text, position, style);
  OnGetItem(*number);
  return number;
}

const TmpForDamageAsset& HpEffectSpawner::GetDamageAsset(bool isWeak,
                                                         DamegeEffectType criticalType) const {
  const bool isCritical = criticalType == DamegeEffectType::Critical;
  if (isWeak) return Style(isCritical ? "AttributeCritical" : "AttributeNormal");
  return Style(isCritical                               ? "Critical"
               : criticalType == DamegeEffectType::Heal ? "Heal"
                                                        : "Normal");
}

const TmpForDamageAsset& HpEffectSpawner::Style(const char* name) const {
  const auto found = damageSo->dictionary.find(name);
  if (found == damageSo->dictionary.end())
    throw std::logic_error(std::string("damage numbers have no style ") + name);
  return found->second;
}

void HpEffectSpawner::OnGetItem(PoolableItem& item) {
  item.Owner().SetActive(true);
  item.SetDestroyAction({this, &HpEffectSpawner::OnEnemyDestroy});
}

void HpEffectSpawner::OnEnemyDestroy(PoolableItem& item) {
  item.Owner().SetActive(false);
  pool->Release(item);
}

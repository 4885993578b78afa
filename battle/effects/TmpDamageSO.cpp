/*
 * Rebuilds the lookup by name from tmpForCritical; later changes to that list need another Set.
 */
#include "battle/effects/TmpDamageSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(TmpDamageSO)

void TmpDamageSO::Set() {
  dictionary.clear();
  for (const TmpForDamageAsset& style : tmpForCritical) dictionary.try_emplace(style.name, style);
}

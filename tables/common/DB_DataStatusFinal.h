#pragma once

#include "framework/stats/StatusCalculationType.h"
#include "framework/text/E_DisplayType.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// How a stat is shown. Those with a displayOrder of 1 or more stand on the hero's page, in that
// order.
class DB_DataStatusFinal : public Row<DB_DataStatusFinal>, public DB_LocalizationKeyView {
  TABLE(DataStatusFinal, 0x4cf13e99132d4974, 0xc236ac7c024f6aa7)
  FIELD(int, displayOrder)
  FIELD(E_DisplayType, displayType)
  FIELD(SpriteName, spriteIcon)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(Orvik::StatusCalculationType, displayPrefixSymbol)
  FIELD(int, displayInterpolation)
};

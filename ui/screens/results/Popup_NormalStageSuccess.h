#pragma once

#include "engine/core/OrderedMap.h"
#include "ui/framework/popup/BasePopup.h"

// A battle is won: what it earned, and where to go from here. Left alone, it leaves by itself after
// a while where the road goes on.
class Popup_NormalStageSuccess : public PopupOf<Popup_NormalStageSuccess> {
 public:
  // The name of the battle's DungeonType.
  Popup_NormalStageSuccess& Set(const std::string& dungeonType);
  Popup_NormalStageSuccess& SetItems(const OrderedMap<int64_t>& rewards);
};

#include "ui/screens/items/Popup_ConsumableResult.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/text/NumberDisplay.h"
#include "ui/screens/gacha/ItemInfo.h"
#include "ui/screens/gacha/TileReveal.h"

COMPONENT(Popup_ConsumableResult)

using Tandrel::NumberDisplay;

Popup_ConsumableResult& Popup_ConsumableResult::SetGacha(const ConsumableModel::Result& result) {
  std::vector<TileReveal::Tile> tiles;
  if (result.gold > 0) tiles.push_back({"Gold", NumberDisplay::Divided(result.gold)});
  for (const auto& [item, count] : result.rewards)
    tiles.push_back({item, NumberDisplay::Divided(count),
                     std::ranges::find(result.newItems, item) != result.newItems.end()});
  isPlay = true;
  close->SetActive(false);
  reveal->onTap = [](const std::string& item) { ItemInfo::Open(item); };
  reveal->Play(std::move(tiles), {this, [](Popup_ConsumableResult& self) {
                                    self.isPlay = false;
                                    self.close->SetActive(true);
                                  }});
  return *this;
}

BasePopup& Popup_ConsumableResult::_Hide() { return isPlay ? *this : BasePopup::_Hide(); }

void Popup_ConsumableResult::Leave(PopupEventType by) {
  if (!isPlay) RaiseAndHide(by);
}

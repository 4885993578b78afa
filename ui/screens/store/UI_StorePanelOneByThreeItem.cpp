#include "ui/screens/store/UI_StorePanelOneByThreeItem.h"

#include <algorithm>
#include <iterator>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(UI_StorePanelOneByThreeItem)

namespace {

// Of one tile, of each of two, and so on.
constexpr float tileSizes[] = {164, 136, 92};

}  // namespace

BaseMenuPageStorePanelItem& UI_StorePanelOneByThreeItem::_Refresh() {
  StoreCard::_Refresh();
  const auto shown = std::clamp<size_t>(GetContent().size(), 1, std::size(tileSizes));
  const float size = tileSizes[shown - 1];
  for (const auto& tile : items) Box::Of(tile->Owner()).SetSize({size, size});

  const StoreModel::Items extra = StoreModel::GetRubyBonus(Product());
  const bool isFirst = !extra.empty() && StoreModel::GetPurchaseCount(Product()) == 0;
  bonus->SetActive(isFirst);
  if (isFirst)
    bonusValue->SetText(Tandrel::StringUtil::GetString(
        "shop_ruby_first_bonus", Tandrel::NumberDisplay::Divided(extra.begin()->second)));
  return *this;
}

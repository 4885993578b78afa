#include "ui/screens/store/UI_StorePanelLimtedItem.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Image.h"
#include "liveops/store/StoreModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/store/DB_StoreView.h"

COMPONENT(UI_StorePanelLimtedItem)

BaseMenuPageStorePanelItem& UI_StorePanelLimtedItem::_Refresh() {
  StoreCard::_Refresh();
  const std::string own = StoreModel::GetView(Product())->backgroundImage();
  if (!own.empty()) background->SetSprite(SpriteResourceModel::GetSprite(own));
  return *this;
}

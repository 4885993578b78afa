#include "ui/screens/store/Page_Store_Gacha.h"

#include "engine/content/ContentType.h"
#include "ui/screens/store/UI_GachaItem.h"

COMPONENT(Page_Store_Gacha)

void Page_Store_Gacha::OnCreate() {
  for (const auto& item : items) item->onEvent = {this, &Page_Store_Gacha::OnEvent};
}

BaseMenuPageStore& Page_Store_Gacha::_Refresh() {
  for (const auto& item : items) item->Refresh();
  return *this;
}

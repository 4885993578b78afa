#include "shelf/items/Popup_Collection.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "progression/treasures/TreasureModel.h"
#include "shelf/screens/Page_Character.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/kit/tabs/TabPanel.h"
#include "ui/screens/treasures/TreasureIcon.h"
#include "ui/screens/treasures/UI_TreasureSlotItem.h"

COMPONENT(Popup_Granary)
COMPONENT(Popup_Collection)
COMPONENT(Popup_NewTreasure)

void Popup_Granary::OnCreate() {
  board->onEvent = {this, [](Popup_Granary& self, const BottomEventDataPtr& tap, BottomEventType) {
                      auto data = std::make_shared<PopupEventData>();
                      data->identifier = tap->value;
                      self.Raise(PopupEventType::CollectionEnhance, data);
                    }};
}

BasePopup& Popup_Granary::_Show() {
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_Granary::_Refresh() {
  board->Refresh();
  return *this;
}

BasePopup& Popup_Collection::_Show() {
  tabPanel->Set().SetClick({this, [](Popup_Collection& self, int tab) {
                              self.tabPanel->Select(tab);
                              self._Refresh();
                            }});
  tabPanel->Select(0);
  return Popup_Granary::_Show();
}

BasePopup& Popup_NewTreasure::_Set(const std::string& treasure) {
  frame->SetTitle(TreasureModel::GetTitleLocalText(treasure));
  item->SetData(TreasureModel::Get(treasure)->grade()).icon->Show(treasure);
  info->SetText(TreasureModel::GetOwnStatus(treasure));
  return *this;
}

Popup_NewTreasure& Popup_NewTreasure::SetLevel(int value) {
  level->SetText(std::to_string(value));
  return *this;
}

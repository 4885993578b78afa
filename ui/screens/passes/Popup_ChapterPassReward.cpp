#include "ui/screens/passes/Popup_ChapterPassReward.h"

#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "liveops/store/StagePassModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreStagePass.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/ItemTiles.h"
#include "ui/screens/passes/PassLook.h"
#include "ui/screens/store/StorePrice.h"

COMPONENT(Popup_ChapterPassReward)

void Popup_ChapterPassReward::Open(const std::string& pass) {
  const auto popup = PopupConnector::Show<Popup_ChapterPassReward>();
  if (!popup) return;
  popup->Set(pass).SetEvent({popup.Get(), [](Popup_ChapterPassReward& self,
                                             const PopupEventDataPtr& data, PopupEventType) {
                               PassLook::Buy(*StagePassModel::Get(data->identifier), self);
                             }});
}

Popup_ChapterPassReward& Popup_ChapterPassReward::Set(const std::string& pass) {
  identifier = pass;
  const auto row = StagePassModel::Get(pass);
  frame->SetTitle(StoreModel::GetLocalText(row->storeName()));
  ItemTiles::Show(boxes, row->premiumProduction());
  return Refresh();
}

BasePopup& Popup_ChapterPassReward::_Refresh() {
  PassLook::ShowPrice(*button, *StagePassModel::Get(identifier));
  return *this;
}

void Popup_ChapterPassReward::OnClick() { Raise(PopupEventType::ChapterPassBuy, identifier); }

#include "ui/screens/passes/PassLook.h"

#include "game/fronts/ToastMessageConnector.h"
#include "liveops/store/StagePassModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreStagePass.h"
#include "ui/kit/popup/BasePopup.h"
#include "ui/screens/store/StorePrice.h"

void PassLook::ShowPrice(StorePrice& button, const DB_StoreStagePass& pass) {
  button.Set(pass.storeName());
  const bool isOpen = StagePassModel::IsOpen(pass);
  if (!isOpen) button.SetButton(ButtonType::Gray);
  button.whyNot = isOpen ? "" : "requirement_toast_Null";
}

void PassLook::Buy(const DB_StoreStagePass& pass, BasePopup& seller) {
  StoreModel::Purchase(pass.storeName(), {&seller, [](BasePopup& popup) {
                                            popup._Refresh();
                                            ToastMessageConnector::Tell("toast_purchase_complete");
                                          }});
}

#include "ui/screens/store/Page_Store_Special.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "liveops/store/StoreModel.h"

COMPONENT(Page_Store_Special)

BaseMenuPageStore& Page_Store_Special::_Refresh() {
  empty->SetActive(!StoreModel::IsAdRemoved() && !StoreModel::IsBuffAdRemoved());
  return Page_Store_IAP::_Refresh();
}

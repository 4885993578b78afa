#include "ui/screens/store/StorePrice.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "liveops/store/StoreOrders.h"
#include "tables/items/CurrencyType.h"
#include "tables/store/DB_StoreProduct.h"
#include "ui/kit/currency/PriceText.h"

COMPONENT(StorePrice)

using Tandrel::StringUtil;

namespace {

const char* WhyClosed(const std::string& product) {
  if (StoreOrders::IsPending(product)) return "store_on_its_way";
  const auto row = StoreModel::GetProductData(product);
  return row && row->resetProduct() == ResetProductType::Forever ? "store_owned" : "store_sold_out";
}

}  // namespace

bool StorePrice::IsClosed(const std::string& product) {
  const PurchaseStatus status = StoreModel::CheckPurchase(product);
  if (status == PurchaseStatus::Available) return false;
  const int limit = StoreModel::GetLimitCount(product);
  return status != PurchaseStatus::LackCurrency ||
         (limit > 0 && StoreModel::GetPurchaseCount(product) >= limit);
}

void StorePrice::Set(const std::string& product) {
  const auto row = StoreModel::GetView(product);
  const PriceType paid = row->priceType();
  const bool isClosed = IsClosed(product);
  // Whoever may skip ads gets it for nothing.
  const bool isAd = paid == PriceType::Ad && !StoreModel::IsAdRemovedUse();
  const bool isFree = paid == PriceType::Free || (paid == PriceType::Ad && !isAd);
  alarm->SetActive(!isClosed && (isFree || isAd));
  SetButton(isClosed ? ButtonType::Gray
            : isFree ? ButtonType::Green
            : isAd   ? ButtonType::Blue
                     : ButtonType::Yellow);
  const bool isCurrency = paid == PriceType::Ruby || paid == PriceType::Mileage;
  plate->SetActive(isCurrency && !isClosed);
  if (isClosed)
    price->SetWords(StringUtil::GetString(WhyClosed(product)));
  else if (isFree)
    price->SetWords(StringUtil::GetString("Daily_Ruby_Free"));
  else if (isCurrency)
    price->SetPrice(paid == PriceType::Ruby ? CurrencyType::Ruby : CurrencyType::Mileage,
                    row->price());
  else
    price->SetWords(StoreModel::GetPriceText(product));
}

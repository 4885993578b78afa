#include "town/TownMine.h"

#include <algorithm>

#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/save/parts/SavedBuilding.h"
#include "game/save/records/UserInfoBuilding.h"
#include "tables/items/CurrencyType.h"
#include "tables/town/DB_FieldFactory.h"
#include "town/TownModel.h"

void TownMine::CollectFactories() {
  for (const auto& factory : SavedBuilding::Instance().factories) {
    const auto row = DB_FieldFactory::GetEntity(factory->identifier);
    if (!row) continue;
    const int64_t now = DateTimeUtil::NowTicks();
    const int64_t seconds = (now - factory->updateDate) / Duration::perSecond;
    // What it made by a clock that was ahead is not made twice.
    if (seconds < 1) continue;
    factory->updateDate += seconds * Duration::perSecond;
    const auto currency = CurrencyModel::ToCurrencyType(row->production());
    int64_t made = seconds * row->outputPerSecond();
    if (currency == CurrencyType::WisdomStone)
      made = std::min(made, static_cast<int64_t>(TownModel::GetCommon("FieldShopWisdomStoneMax")) -
                                CurrencyModel::GetCount(currency));
    if (made > 0) CurrencyModel::Add(currency, made, "Factory");
    SavedPart::SaveToServer(SaveType::Building, SavePriority::Low);
  }
}

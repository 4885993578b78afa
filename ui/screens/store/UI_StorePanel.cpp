#include "ui/screens/store/UI_StorePanel.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "framework/time/ScheduleSystem.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "liveops/store/StoreOrders.h"
#include "tables/store/DB_StoreView.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(UI_StorePanel)
COMPONENT(UI_StoreOneByOnePanel)

using Orvik::ScheduleSystem;
using Tandrel::StringUtil;

namespace {

std::string TimeLeft(CategoryType type) {
  switch (type) {
    case CategoryType::Daily:
      return StringUtil::GetDailyRemainTimeString();
    case CategoryType::Weekly:
      return StringUtil::GetWeeklyRemainTimeString();
    case CategoryType::Monthly:
    case CategoryType::Mileage:
      return StringUtil::GetMonthlyRemainTimeString();
    default:
      return {};
  }
}

}  // namespace

void UI_StorePanel::OnCreate() {
  title->SetKey("store_shelf_" + EnumName(type));
  parent->columns = lineCount;
}

void UI_StorePanel::OnEnable() {
  OnChange();
  ScheduleSystem::Instance().AddScheduleForSecond({this, &UI_StorePanel::OnChange});
}

void UI_StorePanel::OnDisable() {
  ScheduleSystem::Instance().RemoveScheduleForSecond({this, &UI_StorePanel::OnChange});
}

void UI_StorePanel::OnChange() { remainTime->SetText(TimeLeft(type)); }

BaseMenuPageStorePanel& UI_StorePanel::_SetEvent(BottomCallback value) {
  onEvent = std::move(value);
  return *this;
}

BaseMenuPageStorePanel& UI_StorePanel::_Hide() {
  Owner().SetActive(false);
  return *this;
}

BaseMenuPageStorePanel& UI_StorePanel::_Refresh() {
  const auto products = FindProducts();
  Owner().SetActive(!products.empty());
  const bool isSame = std::ranges::equal(products, itemList, {}, {}, &Place::product);
  if (!isSame) Fill(products);
  for (const auto& [product, card] : itemList) card->Refresh();
  return *this;
}

std::vector<std::string> UI_StorePanel::FindProducts() const {
  std::vector<std::string> products;
  for (const auto& row : StoreModel::GetEnableList(type))
    if (IsOnShow(row->name())) products.push_back(row->name());
  return products;
}

void UI_StorePanel::Fill(const std::vector<std::string>& products) {
  for (const auto& [product, card] : itemList) card->Owner().Destroy();
  itemList.clear();
  for (const std::string& product : products) {
    auto& card = CardFor(product).Make<StoreCard>(&parent->Owner());
    card.Owner().SetName(product);
    card.Set(product).SetEvent({this, &UI_StorePanel::PassOn});
    itemList.push_back({product, &card});
  }
}

const Template& UI_StorePanel::CardFor(const std::string& product) const {
  const auto layout = static_cast<size_t>(StoreModel::GetView(product)->layoutType());
  return cards.at(std::min(layout, cards.size() - 1));
}

bool UI_StoreOneByOnePanel::IsOnShow(const std::string& product) const {
  return StoreModel::CanPurchase(product) || StoreOrders::IsPending(product);
}

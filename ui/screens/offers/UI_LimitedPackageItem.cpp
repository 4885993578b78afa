#include "ui/screens/offers/UI_LimitedPackageItem.h"

#include <memory>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/time/ScheduleSystem.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"
#include "ui/screens/store/StoreCard.h"

COMPONENT(UI_LimitedPackageItem)

void UI_LimitedPackageItem::OnCreate() {
  Orvik::ScheduleSystem::Instance().AddScheduleForSecond({this, &UI_LimitedPackageItem::SetTime});
}

UI_LimitedPackageItem& UI_LimitedPackageItem::Set(const std::string& offer) {
  isAlone = true;
  record = std::make_shared<ScrollData>(offer);
  Show();
  return *this;
}

UI_LimitedPackageItem& UI_LimitedPackageItem::Refresh() {
  card->Refresh();
  return *this;
}

UI_LimitedPackageItem& UI_LimitedPackageItem::SetEvent(PopupCallback value) {
  onEvent = std::move(value);
  return *this;
}

void UI_LimitedPackageItem::Show() {
  isOver = false;
  card->Set(record->identifier).SetEvent({this, &UI_LimitedPackageItem::OnCard});
  SetTime();
}

void UI_LimitedPackageItem::SetTime() {
  if (!record || isOver) return;
  const Duration left = StoreModel::GetSurpriseEndTime(record->identifier) - DateTimeUtil::Now();
  isOver = left < Duration();
  if (isOver) return Tell(isAlone ? PopupEventType::Close : PopupEventType::Refresh);
  remainTime->SetText(Tandrel::StringUtil::GetTimeString(left));
}

void UI_LimitedPackageItem::OnCard(const BottomEventDataPtr& data, BottomEventType type) {
  Tell(type == BottomEventType::BuyIAP ? PopupEventType::BuyInAppItem
                                       : PopupEventType::InventoryInfo,
       data->value);
}

void UI_LimitedPackageItem::Tell(PopupEventType type, const std::string& identifier) {
  if (isAlone) {
    auto data = std::make_shared<PopupEventData>();
    data->identifier = identifier;
    return onEvent(std::move(data), type);
  }
  auto data = std::make_shared<PopupScrollData>();
  data->identifier = identifier;
  data->type = type;
  Select(std::move(data));
}

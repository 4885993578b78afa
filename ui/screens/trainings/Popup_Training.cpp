#include "ui/screens/trainings/Popup_Training.h"

#include <memory>

#include "engine/content/ContentType.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/NavigationConnector.h"
#include "game/fronts/PopupConnector.h"
#include "progression/growth/TrainingModel.h"
#include "tables/growth/DB_TrainingView.h"
#include "ui/hud/BattlePower.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/screens/trainings/UI_StatItem.h"

COMPONENT(Popup_Training)
COMPONENT(Page_Training)

namespace {

bool LevelUpTraining(const std::string& training, int count) {
  if (!TrainingModel::LevelUp(training, count)) return false;
  BattlePower::Show();
  if (TrainingModel::IsFinished(TrainingType::Training)) NavigationConnector::Refresh();
  return true;
}

void OnTraining(Popup_Training& popup, const PopupEventDataPtr& data, PopupEventType type) {
  if (type == PopupEventType::TrainingLevelUp && LevelUpTraining(data->identifier, data->num))
    popup.Refresh();
}

void TrainingPopupOpen(const NavigationEvent&) {
  if (const auto popup = PopupConnector::Show<Popup_Training>())
    popup->SetEvent({popup.Get(), OnTraining});
}

void TrainingLevelUp(const BottomMenuEvent& event) {
  const auto* wish = event.As<CharacteristicEventData>();
  if (wish && LevelUpTraining(wish->identifier, wish->value)) event.onChange();
}

std::vector<std::shared_ptr<ScrollData>> Trainings() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (const auto& training : TrainingModel::GetDataList(TrainingType::Training))
    rows.push_back(std::make_shared<ScrollData>(training->name()));
  return rows;
}

}  // namespace

ANSWERS(NavigationEvent, NavigationEventType::TrainingPopupOpen, TrainingPopupOpen)
ANSWERS(BottomMenuEvent, BottomEventType::TrainingLevelUp, TrainingLevelUp)

void Popup_Training::OnCreate() { scroll->onSelect += {this, &Popup_Training::OnSelect}; }

BasePopup& Popup_Training::_Show() {
  _Refresh();
  return BasePopup::_Show();
}

BasePopup& Popup_Training::_Refresh() {
  scroll->Replace(Trainings());
  return *this;
}

void Popup_Training::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const auto wish = std::static_pointer_cast<CharacteristicScrollData>(record);
  Raise(PopupEventType::TrainingLevelUp, wish->identifier, wish->value);
}

void Page_Training::OnCreate() { scroll->onSelect += {this, &Page_Training::OnSelect}; }

BaseMenuPage& Page_Training::_Refresh() {
  scroll->Replace(Trainings());
  return *this;
}

void Page_Training::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const auto wish = std::static_pointer_cast<CharacteristicScrollData>(record);
  auto data = std::make_shared<CharacteristicEventData>();
  data->identifier = wish->identifier;
  data->value = wish->value;
  Raise(BottomEventType::TrainingLevelUp, data);
}

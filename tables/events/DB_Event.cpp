/*
 * Checks that events have content and that their saved progress cannot be mixed up. An event of
 * four of the types must find rows of its eventGroup in the tables of that type. A second check,
 * added to Tables rather than to one table, compares the names in the two tables of quests and in
 * the two of goods.
 */
#include "tables/events/DB_Event.h"

#include "tables/events/DB_EventAttendance.h"
#include "tables/events/DB_EventConnnect.h"
#include "tables/events/DB_EventMissionShopMission.h"
#include "tables/events/DB_EventMissionShopShop.h"
#include "tables/events/DB_EventRush.h"
#include "tables/events/DB_EventRushShop.h"
#include "tables/layer/Tables.h"

namespace {

// One row of the event's group is enough.
template <class T>
bool HasRows(const DB_Event& event) {
  return static_cast<bool>(
      T::FindEntity([&](const T& row) { return row.eventGroup() == event.eventGroup(); }));
}

// Progress is saved by the row's name, for both kinds in one list.
template <class A, class B>
void CheckNames(std::vector<std::string>& faults) {
  // Looking up each name of A in B finds every clash, so the other direction is not needed.
  for (const auto& row : A::FindEntities())
    if (B::GetEntity(row->name()))
      faults.push_back(A::Meta().Name() + " and " + B::Meta().Name() + " both have " + row->name());
}

// The constant is there so that its initializer adds the check, without a call from elsewhere.
const bool areEventNamesChecked = Tables::AddCheck([](std::vector<std::string>& faults) {
  CheckNames<DB_EventMissionShopMission, DB_EventRush>(faults);
  CheckNames<DB_EventMissionShopShop, DB_EventRushShop>(faults);
});

}  // namespace

void DB_Event::CheckRows(TableCheck& check) {
  // The side menu opens it by its name.
  check.Needs({"Event2"});
  for (const auto& event : FindEntities()) {
    // Stays true for the types not named below, so an event of type Roulette gets no fault.
    bool isFilled = true;
    if (event->eventType() == EventType::Attendance) isFilled = HasRows<DB_EventAttendance>(*event);
    if (event->eventType() == EventType::Connect) isFilled = HasRows<DB_EventConnnect>(*event);
    if (event->eventType() == EventType::MissionShop)
      isFilled =
          HasRows<DB_EventMissionShopMission>(*event) && HasRows<DB_EventMissionShopShop>(*event);
    if (event->eventType() == EventType::EventRush)
      isFilled = HasRows<DB_EventRush>(*event) && HasRows<DB_EventRushShop>(*event);
    if (!isFilled) check.Fault(*event, "eventGroup", "nothing belongs to it");
  }
}

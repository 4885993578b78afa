#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/core/OrderedMap.h"
#include "framework/time/Date.h"
#include "tables/events/EventType.h"
#include "tables/layer/RowPtr.h"

class DB_Event;

// An event, and when it runs. What the player has done in it is saved under its id, and is found
// again when it comes back. While it is off, it changes nothing.
class GameEventInfo : public Object {
 public:
  using Items = OrderedMap<int64_t>;

  explicit GameEventInfo(std::string identifier) : identifier(std::move(identifier)) {}

  const std::string identifier;
  Date startDate;
  Date endDate;

  RowPtr<DB_Event> data() const;
  EventType type() const;
  std::string Title() const;
  bool isOn() const;

  void Set(Date start, Date end);
  // Looks for whatever is due: a new day, a new run. Every hour, and before anything is shown.
  virtual void Refresh() {}
  // Whether something waits to be fetched.
  virtual bool CheckAlarm() { return false; }
  // Pays what is due.
  virtual Items GetReward() { return {}; }

 protected:
  // A number that is saved under the event's id and this word.
  int64_t Saved(const char* word) const;
  void Save(const char* word, int64_t value) const;
  // When the event last looked for what is due.
  Date LastDate() const;
  void StampDate() const;
  // Gives it, and writes down which step it was for.
  void Pay(const Items& reward, int64_t step, Items& total) const;
};

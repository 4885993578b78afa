#pragma once

#include <memory>
#include <string>
#include <typeinfo>
#include <utility>

#include "engine/ui/ScrollRow.h"
#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/events/PopupEventData.h"

// What a row of a list shows.
struct ScrollData : ScrollRecord {
  ScrollData() = default;
  explicit ScrollData(std::string identifier) : identifier(std::move(identifier)) {}

  int index = 0;
  // A row of a table, or an item. A list made anew knows its records again by it.
  std::string identifier;

  bool IsSame(const ScrollRecord& other) const override {
    if (this == &other) return true;
    return !identifier.empty() && typeid(*this) == typeid(other) &&
           identifier == static_cast<const ScrollData&>(other).identifier;
  }
};

// With the event that a tap on the row raises.
struct BottomEventScrollData : ScrollData {
  BottomEventType type{};
};
struct PopupEventScrollData : ScrollData {
  PopupEventType type{};
};
struct PopupScrollData : ScrollData {
  PopupEventType type{};
};

// A row that shows records of one class.
//
//   class UI_StageItem : public RowOf<StageData> {
//     void Show() override { title->SetText(record->identifier); }
//   };
template <class Record>
class RowOf : public ScrollRow {
 protected:
  // Never none once it shows.
  std::shared_ptr<Record> record;

  virtual void Show() = 0;

 private:
  void SetRecord(std::shared_ptr<ScrollRecord> value) final {
    record = std::static_pointer_cast<Record>(std::move(value));
    Show();
  }
};

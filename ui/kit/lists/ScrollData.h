#pragma once

#include <memory>
#include <string>
#include <utility>

#include "engine/ui/ScrollRow.h"
#include "ui/kit/events/BottomEventData.h"
#include "ui/kit/events/PopupEventData.h"

// What a row of a list shows.
struct ScrollData : ScrollRecord {
  int index = 0;
  // A row of a table, or an item.
  std::string identifier;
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

#pragma once

#include <memory>

#include "engine/core/Component.h"

class ScrollList;

// What a ScrollList shows in one row. Screens derive their own.
class ScrollRecord {
 public:
  virtual ~ScrollRecord() = default;
};

// On the outermost object of a row's template. The list gives it one record after another.
class ScrollRow : public Component {
 public:
  virtual void SetRecord(std::shared_ptr<ScrollRecord> record) = 0;

 protected:
  // Reports a tap to the list's onSelect, with the row's record or another.
  void Select(std::shared_ptr<ScrollRecord> record);
  ScrollList& List() const;

 private:
  friend class ScrollList;
  Ref<ScrollList> list;
};

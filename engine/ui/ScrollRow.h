#pragma once

#include <memory>

#include "engine/core/Component.h"

class ScrollList;

// What a ScrollList shows in one row. Screens derive their own.
class ScrollRecord {
 public:
  virtual ~ScrollRecord() = default;
  // Whether both are the same thing to the player, be it made anew with other numbers. Its row
  // stays with it then, and with it a finger that taps or holds something there.
  virtual bool IsSame(const ScrollRecord& other) const { return this == &other; }
};

// On the outermost object of a row's template. The list gives it one record after another, and each
// is a use of its own, as of what a Pool lends out: flows, tweens and callbacks that SetRecord ties
// to the row end when it goes on to another record. So listen there anew each time, or once for all
// in the template, OnCreate or OnStart.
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

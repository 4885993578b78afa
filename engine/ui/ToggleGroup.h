#pragma once

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Fields.h"

class Toggle;

// Of the toggles below it at most one is on: tabs, a choice.
class ToggleGroup : public Component {
 public:
  // A tap on the one that is on turns it off.
  bool allowsNone = false;
  // Which one is on now, counted in tree order; -1 for none.
  Event<int> onSelect;
  FIELDS(allowsNone, onSelect)

  int Selected() const;
  void Select(int index);

  // For its toggles: everybody shows the new state before anybody is told.
  void Switch(Toggle& toggle, bool isOn);

 private:
  // Those below it that stand in no group of their own.
  std::vector<Ref<Toggle>> Toggles() const;
};

/*
 * Turns the other toggles off when one goes on. Select and the toggles' own SetOn both lead to
 * Switch, which shows the new state on all of them before it reports. The toggles are looked up in
 * the tree each time, so they may come and go.
 */
#include "engine/ui/ToggleGroup.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Toggle.h"

COMPONENT(ToggleGroup)

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
  auto toggles = Owner().FindAllBelow<Toggle>();
  std::erase_if(toggles, [&](const Ref<Toggle>& toggle) {
    return toggle->Owner().FindAbove<ToggleGroup>().Get() != this;
  });
  return toggles;
}

int ToggleGroup::Selected() const {
  const auto toggles = Toggles();
  for (size_t i = 0; i < toggles.size(); ++i)
    if (toggles[i]->isOn) return static_cast<int>(i);
  return -1;
}

void ToggleGroup::Select(int index) {
  const auto toggles = Toggles();
  if (index >= 0 && index < static_cast<int>(toggles.size())) toggles[index]->SetOn(true);
}

void ToggleGroup::Switch(Toggle& toggle, bool isOn) {
  // Without allowsNone, the one that is on can only be replaced by another.
  if (!isOn && !allowsNone) return;
  std::vector<Ref<Toggle>> changed;
  for (const Ref<Toggle>& other : Toggles())
    if (other.Get() != &toggle && other->isOn) changed.push_back(other);
  changed.push_back(&toggle);
  for (const Ref<Toggle>& one : changed) one->Show(one.Get() == &toggle && isOn);
  // A handler may destroy a toggle that is still to be told, hence the check. The switched one is
  // told last.
  for (const Ref<Toggle>& one : changed)
    if (one) one->onChange(one->isOn);
  onSelect(Selected());
}

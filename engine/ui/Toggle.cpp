/*
 * Switches between two states, shown by sprite and by objects active in only one of them. Below a
 * ToggleGroup, SetOn leaves the decision to the group, which then calls Show and onChange itself.
 */
#include "engine/ui/Toggle.h"

#include "engine/content/ContentType.h"
#include "engine/ui/ToggleGroup.h"

COMPONENT(Toggle)

void Toggle::OnCreate() {
  Button::OnCreate();
  // Kept before Show can put onSprite in its place.
  offSprite = sprite;
  Show(isOn);
}

void Toggle::Show(bool value) {
  isOn = value;
  if (onSprite) SetSprite(isOn ? onSprite : offSprite);
  if (whenOn) whenOn->SetActive(isOn);
  if (whenOff) whenOff->SetActive(!isOn);
}

void Toggle::SetOn(bool value) {
  if (value == isOn) return;
  if (const auto group = Owner().FindAbove<ToggleGroup>()) return group->Switch(*this, value);
  Show(value);
  onChange(value);
}

void Toggle::OnClick(const PointerEvent& event) {
  if (!interactable) return;
  // Handlers of the switch may destroy or deactivate this toggle, so both are checked before the
  // click goes on.
  const Ref<Toggle> self = this;
  SetOn(!isOn);
  if (self && IsActive()) Button::OnClick(event);
}

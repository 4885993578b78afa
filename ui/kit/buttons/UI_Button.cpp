#include "ui/kit/buttons/UI_Button.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "game/counters/RequirementSystemSO.h"
#include "liveops/quests/IndicatorNew.h"
#include "tables/common/DB_DataContentOpen.h"
#include "ui/kit/buttons/ContentGate.h"

namespace Tandrel {

COMPONENT(UI_Button)

namespace {

void Show(const Ref<SceneObject>& look, bool isOn) {
  if (look) look->SetActive(isOn);
}

}  // namespace

bool UI_Button::isOpen() const { return ContentGate::IsOpen(limitType); }
void UI_Button::TellWhyClosed() const { ContentGate::TellWhyClosed(limitType); }

void UI_Button::OnCreate() {
  if (!labelKey.empty()) label->SetKey(labelKey);
}

UI_Button& UI_Button::Set() {
  onClick = nullptr;
  isOn = false;
  Owner().Find<Button>()->onClick.Rebind({this, &UI_Button::OnClick});
  return Refresh().SetAlarm(false);
}

UI_Button& UI_Button::Refresh() {
  ShowWhetherOpen();
  return TurnOn(isOn);
}

void UI_Button::ShowWhetherOpen() {
  const bool open = isOpen();
  Show(nonSelect, open);
  Show(select, false);
  const auto gate = open ? nullptr : DB_DataContentOpen::GetEntity(limitType.name);
  const bool isOff = gate && !gate->enable();
  Show(lockObj, !open && !isOff);
  Show(unableObj, !open && isOff);
}

UI_Button& UI_Button::TurnOn(bool value) {
  if (!isOpen()) return *this;
  isOn = value;
  if (isOn) RequirementSystemSO::Instance()->ForgetNotice(limitType);
  Show(select, isOn);
  Show(nonSelect, !isOn);
  Show(lockObj, false);
  // The guide points at no tab that is open: whoever finds nothing to do there is led to another.
  if (const auto pointer = Owner().FindBelow<IndicatorNew>()) pointer->Owner().SetActive(!isOn);
  return *this;
}

UI_Button& UI_Button::SetLock(bool isLock) {
  if (!isOpen()) return *this;
  Show(lockObj, isLock);
  if (isLock) {
    Show(select, false);
    Show(nonSelect, false);
  }
  return *this;
}

UI_Button& UI_Button::SetUnable(bool value) {
  if (isOpen()) Show(unableObj, value);
  return *this;
}

UI_Button& UI_Button::SetAlarm(bool value) {
  const bool isShown = value && isOpen();
  for (const auto& dot : alarm) Show(dot, isShown);
  return *this;
}

UI_Button& UI_Button::SetLabel(const std::string& text) {
  label->SetText(text);
  return *this;
}

UI_Button& UI_Button::SetClick(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}

void UI_Button::OnClick() {
  if (isOpen())
    onClick();
  else
    TellWhyClosed();
}

}  // namespace Tandrel

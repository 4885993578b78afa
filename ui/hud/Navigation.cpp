#include "ui/hud/Navigation.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/NavigationConnector.h"
#include "ui/kit/events/NavigationEvent.h"

COMPONENT(Navigation)

namespace {

constexpr int sideMenu = static_cast<int>(NavigationPanel::MenuPanel);

}  // namespace

void Navigation::OnCreate() {
  std::vector<Maybe<BaseNavigationPanel>> placed(static_cast<size_t>(NavigationPanel::End));
  ::VisitFields(*this, [&]<class F>(const char* name, F& field) {
    if constexpr (std::same_as<F, Maybe<BaseNavigationPanel>>)
      placed[static_cast<size_t>(*EnumParse<NavigationPanel>(name))] = field;
  });
  panels.insert(panels.begin(), placed.begin(), placed.end());
  NavigationConnector::controller = this;
}

Navigation& Navigation::Set() {
  for (const auto& panel : panels) {
    if (!panel || !(panel->ShowsItself() || panel->Owner().IsActive())) continue;
    // One that hides itself here still hears taps later.
    panel->_Set()._SetEvent({this, &Navigation::OnEvent});
  }
  return *this;
}

Navigation& Navigation::Refresh() {
  for (const auto& panel : panels)
    if (panel && (panel->ShowsItself() || panel->Owner().IsActive())) panel->_Refresh();
  return *this;
}

Navigation& Navigation::RefreshAlarm() {
  for (const auto& panel : panels)
    if (panel) panel->_RefreshAlarm();
  return *this;
}

Navigation& Navigation::HideAll() {
  for (const auto& panel : panels)
    if (panel && panel->Owner().IsActive()) panel->_Hide();
  return *this;
}

Navigation& Navigation::GiveWay(bool isPageOpen) {
  if (!low || low->IsActive() != isPageOpen) return *this;
  low->SetActive(!isPageOpen);
  return isPageOpen ? *this : Refresh();
}

Ref<BaseNavigationPanel> Navigation::At(int panel) const {
  return panel >= 0 && panel < static_cast<int>(panels.size()) ? panels[panel] : nullptr;
}

Navigation& Navigation::Refresh(int panel) {
  if (const auto one = At(panel)) one->_Refresh();
  return *this;
}
Navigation& Navigation::Select(int panel) {
  if (const auto one = At(panel)) one->_Select();
  return *this;
}
Navigation& Navigation::Hide(int panel) {
  if (const auto one = At(panel)) one->_Hide();
  return *this;
}

Navigation& Navigation::Select() { return Select(sideMenu); }
Navigation& Navigation::Hide() { return Hide(sideMenu); }
bool Navigation::IsOpen() const {
  const auto menu = At(sideMenu);
  return menu && menu->_IsOpen();
}

void Navigation::OnEvent(const NavigationEventDataPtr& data, NavigationEventType type) {
  const bool isListed = type > NavigationEventType::MenuOpen && type < NavigationEventType::End;
  if (!isListed && !Answers<NavigationEvent>::Has(type)) return;
  NavigationEvent(data, type, {this, [](Navigation& hud) { hud.Refresh(); }});
}

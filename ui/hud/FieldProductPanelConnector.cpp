#include "ui/hud/FieldProductPanelConnector.h"

#include "engine/core/Log.h"

Ref<FieldProductPanel> FieldProductPanelConnector::Refresh() {
  return NotBuiltYet("the product line"), nullptr;
}
bool FieldProductPanelConnector::Add(const Item&) { return Refresh(), false; }
bool FieldProductPanelConnector::PlayAdd(const Item&, Callback<void()>) { return Add(nullptr); }
bool FieldProductPanelConnector::PlaySell(const Item&, Callback<void()>) { return Add(nullptr); }
bool FieldProductPanelConnector::PlaySell(int, Callback<void()>) { return Add(nullptr); }
Ref<FieldProductPanel> FieldProductPanelConnector::SetOff(const Item&) { return Refresh(); }
Ref<FieldProductPanel> FieldProductPanelConnector::SetOff(int) { return Refresh(); }
int FieldProductPanelConnector::GetLastNum() { return 0; }

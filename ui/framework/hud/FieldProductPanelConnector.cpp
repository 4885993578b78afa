#include "ui/framework/hud/FieldProductPanelConnector.h"

#include "engine/core/Log.h"

using Panel = Ref<FieldProductPanel>;

Panel FieldProductPanelConnector::Refresh() { return NotBuiltYet("the product line"), nullptr; }
bool FieldProductPanelConnector::Add(const Item&) { return Refresh(), false; }
bool FieldProductPanelConnector::PlayAdd(const Item&, Callback<void()>) { return Add(nullptr); }
bool FieldProductPanelConnector::PlaySell(const Item&, Callback<void()>) { return Add(nullptr); }
bool FieldProductPanelConnector::PlaySell(int, Callback<void()>) { return Add(nullptr); }
Panel FieldProductPanelConnector::SetOff(const Item&) { return Refresh(); }
Panel FieldProductPanelConnector::SetOff(int) { return Refresh(); }
int FieldProductPanelConnector::GetLastNum() { return 0; }

#include "ui/framework/hud/NavigationConnector.h"

#include "engine/core/Log.h"

Ref<Navigation> NavigationConnector::Refresh() { return NotBuiltYet("the HUD"), nullptr; }
Ref<Navigation> NavigationConnector::Refresh(int) { return Refresh(); }
Ref<Navigation> NavigationConnector::Select(int) { return Refresh(); }
Ref<Navigation> NavigationConnector::Hide() { return Refresh(); }
Ref<Navigation> NavigationConnector::Hide(int) { return Refresh(); }
Ref<Navigation> NavigationConnector::HideAll() { return Refresh(); }
bool NavigationConnector::IsOpen() { return false; }

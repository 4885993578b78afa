#include "ui/hud/menu/Consumables.h"

#include "engine/content/ContentType.h"
#include "ui/hud/menu/BottomConnector.h"

COMPONENT(Consumables)

void Consumables::OnClick() { BottomConnector::Select(2); }

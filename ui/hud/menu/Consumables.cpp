#include "ui/hud/menu/Consumables.h"

#include "engine/content/ContentType.h"
#include "game/fronts/BottomConnector.h"

COMPONENT(Consumables)

void Consumables::OnClick() { BottomConnector::Select(2); }

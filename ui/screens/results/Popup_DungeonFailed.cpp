#include "ui/screens/results/Popup_DungeonFailed.h"

#include "engine/content/ContentType.h"

COMPONENT(Popup_DungeonFailed)

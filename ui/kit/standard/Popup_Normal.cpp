#include "ui/kit/standard/Popup_Normal.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(Popup_Normal)
COMPONENT(Popup_Giveup)

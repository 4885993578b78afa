/*
 * Holds the COMPONENT lines for two questions whose behaviour stands in the header.
 */
#include "shelf/screens/Popup_Normal.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(Popup_Normal)
COMPONENT(Popup_Giveup)

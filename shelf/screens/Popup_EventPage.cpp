/*
 * Holds the COMPONENT line for a popup that adds nothing to PopupOf.
 */
#include "shelf/screens/Popup_EventPage.h"

#include "engine/content/ContentType.h"

COMPONENT(Popup_EventPage)

/*
 * Holds the COMPONENT lines for three pages declared wholly in the header.
 */
#include "shelf/screens/Page_Adventure_Panel.h"

#include "engine/content/ContentType.h"
#include "ui/screens/dungeons/UI_AdventureItem.h"

COMPONENT(Page_Adventure_Panel)
COMPONENT(Page_Adventure_Anabasis)
COMPONENT(Page_Adventure_Minigame)

/*
 * Titles the page by the opened tab's number; at() throws if titleKeys has no such entry.
 */
#include "shelf/screens/Page_Pet.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"

COMPONENT(Page_Pet)

void Page_Pet::OnOpen(int tab) { title->SetKey(titleKeys.at(tab)); }

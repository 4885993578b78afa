#include "ui/screens/store/Page_Store.h"

#include "engine/content/ContentType.h"
#include "ui/hud/menu/MenuAlarms.h"

COMPONENT(Page_Store)

bool Page_Store::IsCalling(const std::string& page) const { return MenuAlarms::IsCalling(page); }

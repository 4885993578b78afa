/*
 * Registers TextUpgradeMarker as a component and does nothing more.
 */
#include "shelf/text/TextUpgradeMarker.h"

#include "engine/content/ContentType.h"

namespace Tandrel {

COMPONENT(TextUpgradeMarker)

}  // namespace Tandrel

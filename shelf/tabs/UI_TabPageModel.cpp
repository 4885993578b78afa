/*
 * Registers the data asset from which UI_TabPageBehaviour spawns its pages.
 */
#include "shelf/tabs/UI_TabPageModel.h"

#include "engine/content/ContentType.h"

namespace Orvik {

DATA_ASSET(UI_TabPageModel)

}  // namespace Orvik

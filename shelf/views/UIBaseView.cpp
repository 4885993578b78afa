#include "shelf/views/UIBaseView.h"

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UIBaseView)

}  // namespace Orvik

#include "shelf/views/UIBasePresenter.h"

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UIBasePresenter)
COMPONENT(UIBasePresenterA)

}  // namespace Orvik

#include "shelf/views/UICanvas.h"

#include <stdexcept>

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UICanvas)

void UICanvas::Show() { throw std::logic_error("UICanvas::Show is not implemented"); }
void UICanvas::Hide() { throw std::logic_error("UICanvas::Hide is not implemented"); }
void UICanvas::Init() { throw std::logic_error("UICanvas::Init is not implemented"); }

}  // namespace Orvik

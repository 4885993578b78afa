#include "shelf/views/UISpriteImageSet.h"

#include <stdexcept>

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UISpriteImageSet)

void UISpriteImageSet::Show() {
  throw std::logic_error("UISpriteImageSet::Show is not implemented");
}
void UISpriteImageSet::Hide() {
  throw std::logic_error("UISpriteImageSet::Hide is not implemented");
}
void UISpriteImageSet::Init() {
  throw std::logic_error("UISpriteImageSet::Init is not implemented");
}

}  // namespace Orvik

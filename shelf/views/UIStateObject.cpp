#include "shelf/views/UIStateObject.h"

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UIStateObject)
COMPONENT(UIMenuButton)

namespace {

void SetActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
  for (const auto& object : objects)
    if (object) object->SetActive(active);
}

}  // namespace

void UIStateObject::Set(UIStateType type) {
  stateType = type;
  const auto has = [&](UIStateType bit) {
    return (static_cast<int>(type) & static_cast<int>(bit)) != 0;
  };
  SetActive(goOns, has(UIStateType::on));
  SetActive(goOffs, !has(UIStateType::on));
  SetActive(goSelecteds, has(UIStateType::selected));
  SetActive(goDeselecteds, !has(UIStateType::selected));
  SetActive(goAlarms, has(UIStateType::alarm));
}

}  // namespace Orvik

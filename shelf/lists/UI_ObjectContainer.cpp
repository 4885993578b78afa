#include "shelf/lists/UI_ObjectContainer.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Wait.h"

COMPONENT(UI_ObjectContainer)

namespace {

Task<> Disappear(Ref<SceneObject> object, double seconds) {
  co_await Delay(seconds);
  if (object) object->SetActive(false);
}

}  // namespace

void UI_ObjectContainer::Show(const std::string& name, float duration) {
  const auto item = std::ranges::find(items, name, &UI_ObjectContainerItem::name);
  if (item == items.end()) return;
  const Ref<SceneObject> object = Owner().FindChild(name);
  object->SetActive(true);
  if (duration == usual) duration = item->defaultDuration;
  if (duration > 0) Disappear(object, duration).Forget();
}

#include "shelf/views/UIContainer.h"

#include "engine/content/ContentType.h"

namespace Orvik {

COMPONENT(UIContainer)

Ref<UIPopup> UIContainer::ShowPopup(std::string_view popupName) {
  for (const auto& popup : popupInstantiatedList) {
    if (!popup || popup->Owner().Name() != popupName || popup->IsActive()) continue;
    popup->Show();
    return popup;
  }
  return ShowNew(popupName);
}

Ref<UIPopup> UIContainer::ShowPopup(const std::type_info& type) {
  for (const auto& popup : popupInstantiatedList) {
    if (!popup || typeid(*popup) != type) continue;
    popup->Show();
    return popup;
  }
  const std::string name = TypeName(type);
  return ShowNew(std::string_view(name).substr(name.rfind(':') + 1));
}

Ref<UIPopup> UIContainer::ShowNew(std::string_view popupName) {
  std::erase_if(popupInstantiatedList, [](const auto& popup) { return !popup; });
  for (const Template& popupPrefab : popupPrefabList) {
    if (popupPrefab.Name() != popupName) continue;
    SceneObject& object = popupPrefab.Make(popupParent.Get());
    object.SetName(popupPrefab.Name());
    const Ref<UIPopup> popup = object.Find<UIPopup>();
    popupInstantiatedList.push_back(popup);
    popup->Show();
    return popup;
  }
  return nullptr;
}

}  // namespace Orvik

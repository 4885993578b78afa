#pragma once

#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Fields.h"
#include "framework/base/Singleton.h"
#include "shelf/views/UIPopup.h"

namespace Orvik {

// Makes popups from their templates and uses them again. A template bears the name of its popup's
// class.
class UIContainer : public Singleton<UIContainer> {
 public:
  std::vector<Ref<UIPopup>> popupInstantiatedList;
  std::vector<Template> popupPrefabList;
  Ref<SceneObject> popupParent;
  FIELDS(popupPrefabList, popupParent)

  // One that is not on show just now, or else a new one. Empty when there is no such template.
  Ref<UIPopup> ShowPopup(std::string_view popupName);
  // The one that there is, on show or not, or else a new one.
  template <class T>
  Ref<T> ShowPopup() {
    return ShowPopup(typeid(T)).template As<T>();
  }

 private:
  Ref<UIPopup> ShowPopup(const std::type_info& type);
  Ref<UIPopup> ShowNew(std::string_view popupName);
};

}  // namespace Orvik

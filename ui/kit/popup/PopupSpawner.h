#pragma once

#include <map>
#include <string>
#include <typeinfo>

#include "engine/content/Template.h"
#include "engine/core/Component.h"
#include "ui/kit/popup/PopupSetSO.h"

class BasePopup;

// Makes popups from their templates.
class PopupSpawner : public Component {
 public:
  // Where new popups stand.
  Ref<SceneObject> parent;
  Ref<PopupSetSO> popupSet;
  FIELDS(parent, popupSet)

  // None where the class has no template.
  template <class T>
  Ref<BasePopup> Spawn() {
    return Spawn(typeid(T));
  }
  Ref<BasePopup> Spawn(const std::type_info& type);
  // By the template's name, under another parent.
  Ref<BasePopup> Spawn(const std::string& name, SceneObject& under);
  Ref<BasePopup> CreateInstance(const Template& model) { return Create(model, *parent); }
  // Templates stay for as long as the scene.
  bool Release(const std::string&) { return false; }

 private:
  // An empty one where there is none, which is remembered as well.
  const Template& Find(const std::string& name);
  static Ref<BasePopup> Create(const Template& model, SceneObject& under);

  std::map<std::string, Template> dicHandle;
};

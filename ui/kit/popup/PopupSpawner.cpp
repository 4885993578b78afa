#include "ui/kit/popup/PopupSpawner.h"

#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "ui/kit/popup/BasePopup.h"

DATA_ASSET(PopupSetSO)
COMPONENT(PopupSpawner)

const Template& PopupSpawner::Find(const std::string& name) {
  const auto [place, isNew] = dicHandle.try_emplace(name);
  if (!isNew) return place->second;
  if (popupSet)
    for (const PopupModel& model : popupSet->models)
      if (model.name == name && model.assetReference.Exists())
        return place->second = model.assetReference;
  // A class without an entry of its own goes by its plain name.
  const Template plain(name.substr(name.rfind(':') + 1));
  if (plain.Exists())
    place->second = plain;
  else
    Log::Error("there is no template for " + name);
  return place->second;
}

Ref<BasePopup> PopupSpawner::Spawn(const std::type_info& type) {
  const Template& model = Find(TypeName(type));
  return model ? CreateInstance(model) : nullptr;
}

Ref<BasePopup> PopupSpawner::Spawn(const std::string& name, SceneObject& under) {
  const Template& model = Find(name);
  return model ? Create(model, under) : nullptr;
}

Ref<BasePopup> PopupSpawner::Create(const Template& model, SceneObject& under) {
  return model.Make(&under).Find<BasePopup>();
}

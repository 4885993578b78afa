#pragma once

#include <string>

#include "engine/content/DataAsset.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"

// Configured data of which there is one asset. Unless somebody loaded it before, it is the one that
// bears the class's name.
template <class T>
class SingletonScriptableObject : public DataAsset {
 public:
  // Empty, with an error in the log, when there is none or more than one.
  static Ref<T> Instance() {
    if (!instance) instance = FindOnly();
    return instance;
  }

 private:
  static Ref<T> FindOnly() {
    const std::vector<Ref<T>> loaded = DataAsset::FindLoaded<T>();
    if (loaded.size() == 1) return loaded.front();

    const std::string type = TypeName(typeid(T));
    if (loaded.empty()) {
      const std::string name = type.substr(type.rfind(':') + 1);
      if (DataAsset::Exists(name)) return DataAsset::Load<T>(name);
      Log::Error("SingletonScriptableObject: Results length is 0 of " + type);
    } else {
      Log::Error("SingletonScriptableObject: Results length is greater than 1 of " + type);
    }
    return nullptr;
  }

  static inline Ref<T> instance;
};

#pragma once

#include <string>

#include "engine/content/DataAsset.h"

// The asset to load when so many of that class are there; empty, with an error in the log, when it
// is none.
std::string NameOfOnly(const std::type_info& type, size_t loaded);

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
    const std::string name = NameOfOnly(typeid(T), loaded.size());
    return name.empty() ? nullptr : DataAsset::Load<T>(name);
  }

  static inline Ref<T> instance;
};

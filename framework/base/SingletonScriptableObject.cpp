/*
 * Picks the asset to load when the search among loaded ones did not find exactly one.
 */
#include "framework/base/SingletonScriptableObject.h"

#include "engine/core/Failure.h"
#include "engine/core/Log.h"

std::string NameOfOnly(const std::type_info& type, size_t loaded) {
  const std::string full = TypeName(type), name = full.substr(full.rfind(':') + 1);
  if (loaded == 0 && DataAsset::Exists(name)) return name;
  Log::Error("SingletonScriptableObject: Results length is " +
             std::string(loaded == 0 ? "0" : "greater than 1") + " of " + full);
  // The empty name makes FindOnly() return null, so the next Instance() searches, and may log,
  // again.
  return {};
}

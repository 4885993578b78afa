#pragma once

#include <string>

#include "engine/core/Fields.h"
#include "framework/base/SingletonScriptableObject.h"

// With what the files of LocalSave are encrypted.
class LocalSaveConfig : public SingletonScriptableObject<LocalSaveConfig> {
 public:
  // At least 16 plain characters. VELDAN_SAVE_PASSWORD takes its place where it is set.
  std::string password;
  FIELDS(password)
};

#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Fields.h"
#include "engine/core/Task.h"
#include "engine/system/JsonValue.h"
#include "framework/base/Singleton.h"

// Changes and new rows for one table.
struct DBPatch_Table {
  std::string tableName;
  int version = 0;
  int64_t patchDateTicks = 0;
  // Each the fields of a row as texts, with its "name".
  std::vector<JsonValue> entities;
  FIELDS(tableName, version, patchDateTicks, entities)

  // All of it or, where anything cannot be taken, nothing: then it throws a std::runtime_error that
  // says what.
  void Apply() const;
};
struct DBPatch {
  std::vector<DBPatch_Table> patches;
  FIELDS(patches)
};

// Patches the game's tables with newer content, without a new version of the game. What it changes
// holds until the game ends.
class CdnSystem : public Singleton<CdnSystem> {
 public:
  // Of the content that is played. Empty until it has been looked for.
  std::string nowCdnVersion;

  // Takes newer content if the service tells of any: from this device, or else from the web.
  Task<> StartPatch(CancelSource cancel = {});

  // By their numbers, from left to right: 1.2.0 is newer than 1.0.5, and 1.2 is 1.2.0. Never, when
  // either is something else than numbers between dots.
  static bool IsNewer(std::string_view nowV, std::string_view oldV);
  static std::string GetFileName(const std::string& version);
  static std::string GetLocalZipPath(const std::string& version);

 private:
  Task<> DownloadAndExtractZip(std::string url, CancelSource cancel);
  void ExtractZipFile(std::string_view archive);
};

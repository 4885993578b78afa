#include "game/save/ServerSave.h"

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/system/JsonValue.h"
#include "engine/system/Storage.h"
#include "game/save/SaveFile.h"
#include "game/server/FirebaseManager.h"

SaveStore::Found ServerSave::Load(const std::function<bool(const JsonValue& document)>& take) {
  const std::string& text = FirebaseManager::Instance().userInfoStr;
  if (Trim(text).empty()) return Found::Nothing;
  try {
    if (take(JsonValue::Parse(text))) return Found::Newest;
  } catch (const JsonError& error) {
    Log::Error("cannot load the server's save: " + std::string(error.what()));
  }
  return Found::Unreadable;
}

void ServerSave::Save(Parts parts) { FirebaseManager::Instance().SaveUserInfo(parts); }

std::vector<SaveType> ServerSave::TakeFailed() {
  return FirebaseManager::Instance().TakeRefusedParts();
}

bool ServerSave::IsStored() const { return FirebaseManager::Instance().IsSaved(); }

SaveFault ServerSave::Fault() const {
  return FirebaseManager::Exists() ? FirebaseManager::Instance().GetSaveFault() : SaveFault::None;
}

bool ServerSave::SetAside() {
  return ReplaceFile(NameAside(AsidePath()), FirebaseManager::Instance().userInfoStr);
}

// Called so that it goes with the player's other files, should he ever delete them.
std::string ServerSave::AsidePath() { return StorageFolder() + "/userInfo.json.server"; }

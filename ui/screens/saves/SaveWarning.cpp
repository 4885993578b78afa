#include "ui/screens/saves/SaveWarning.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/save/UserInfoModel.h"

COMPONENT(SaveWarning)

void SaveWarning::OnUpdate() {
  const SaveFault fault = UserInfoModel::Instance().GetSaveFault();
  note->SetActive(fault != SaveFault::None);
  text->SetKey(fault == SaveFault::Server ? "save_unsent" : "save_failing");
}

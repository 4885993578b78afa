#include "ui/screens/saves/SaveWarning.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/save/UserInfoModel.h"

COMPONENT(SaveWarning)

void SaveWarning::OnUpdate() { note->SetActive(UserInfoModel::Instance().IsSaveFailing()); }

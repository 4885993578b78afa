/*
 * Hooks the button beside it to the flag that stops saving; nothing here clears the flag again.
 */
#include "shelf/cheats/UITest.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Button.h"
#include "game/save/UserInfoModel.h"

COMPONENT(UITest)

void UITest::OnStart() {
  Owner().Find<Button>()->onClick += [] { UserInfoModel::Instance().stopSave = true; };
}

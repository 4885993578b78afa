#include "ui/screens/saves/SaveNotice.h"

#include "engine/Engine.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Answers.h"
#include "engine/text/Text.h"
#include "game/save/UserInfoModel.h"
#include "ui/kit/popup/PopupFrame.h"

COMPONENT(SaveNotice)

namespace {

void TellOfDamage(const SaveFound&) { Template("SaveNotice").Make(); }

}  // namespace

ANSWERS(SaveFound, SaveStore::Found::Older, TellOfDamage)
ANSWERS(SaveFound, SaveStore::Found::Unreadable, TellOfDamage)

void SaveNotice::OnCreate() {
  const bool isOlder = UserInfoModel::Instance().Found() == SaveStore::Found::Older;
  frame->titleText->SetKey(isOlder ? "save_older_title" : "save_unreadable_title");
  text->SetKey(isOlder ? "save_older_text" : "save_unreadable_text");
  older->SetActive(isOlder);
  unreadable->SetActive(!isOlder);
}

void SaveNotice::OnOk() { Owner().Destroy(); }

void SaveNotice::OnAnew() {
  if (UserInfoModel::Instance().BeginAnew())
    Owner().Destroy();
  else
    text->SetKey("save_anew_failed");
}

void SaveNotice::OnQuitGame() { Engine::Quit(); }

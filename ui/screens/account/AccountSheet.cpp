#include "ui/screens/account/AccountSheet.h"

#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Answers.h"
#include "engine/core/Scenes.h"
#include "engine/input/Input.h"
#include "engine/text/Text.h"
#include "engine/ui/InputField.h"
#include "game/server/FirebaseManager.h"
#include "game/server/identity/GoogleSignInManager.h"
#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/tabs/TabPanel.h"

COMPONENT(AccountSheet)

namespace {

void AskForAccount(const AccountWanted&) {
  if (!Scenes::FindActive<AccountSheet>()) Template("AccountSheet").Make();
}

}  // namespace

ANSWERS(AccountWanted, AskForAccount)

const char* AccountSheet::Use() {
  return FirebaseManager::Instance().IsLocal() ? "account_use_here" : "account_use";
}

void AccountSheet::OnCreate() {
  use->SetKey(Use());
  tabPanel->Set().SetClick({this, &AccountSheet::Select});
  // A guest who comes here has none yet.
  Select(FirebaseManager::Instance().isGuest ? 1 : 0);
}

void AccountSheet::Select(int tab) {
  if (isWaiting) return;
  isNew = tab == 1;
  tabPanel->Select(tab);
  OnFault("");
}

void AccountSheet::OnEmail() { password->BeginTyping(); }

void AccountSheet::OnClickEnter() {
  if (isWaiting) return;
  isWaiting = true;
  ShowFaults("", "");
  enter->SetButton(ButtonType::Gray).SetKey("account_wait");
  GoogleSignInManager::Instance().Enter(email->GetText(), password->GetText(), isNew,
                                        {this, &AccountSheet::OnFault});
}

void AccountSheet::OnFault(const std::string& fault) {
  isWaiting = false;
  enter->SetButton(ButtonType::Green).SetKey(isNew ? "account_new" : "account_sign_in");
  const bool isOfEmail = fault == "account_no_email" || fault == "account_known_email";
  ShowFaults(isOfEmail ? fault : "", isOfEmail ? "" : fault);
}

void AccountSheet::ShowFaults(const std::string& ofEmail, const std::string& ofPassword) {
  emailFault->SetText(Tandrel::StringUtil::GetString(ofEmail));
  passwordFault->SetText(Tandrel::StringUtil::GetString(ofPassword));
}

void AccountSheet::OnUpdate() {
  if (!GoogleSignInManager::Instance().IsAsking() || Input::WasPressed(Key::Back)) _Hide();
}

BasePopup& AccountSheet::_Hide() {
  password->SetText("");
  Owner().Destroy();
  return *this;
}

// However it goes, whoever asked gets his answer.
void AccountSheet::OnDestroy() {
  if (GoogleSignInManager::Exists()) GoogleSignInManager::Instance().Cancel();
}

#pragma once

#include <string>

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class InputField;
class Text;
namespace Tandrel {
class TabPanel;
}

// Asks which "Veldan account" is the player's, or makes one. It has a canvas of its own, for it is
// asked for in every scene and while others cover the screen.
class AccountSheet : public BasePopup {
 public:
  // One tab for those who have an account, one for all others.
  Ref<Tandrel::TabPanel> tabPanel;
  Ref<Text> use;
  Ref<InputField> email;
  Ref<InputField> password;
  // What is wrong stands under the field that it concerns.
  Ref<Text> emailFault;
  Ref<Text> passwordFault;
  Ref<ButtonSet> enter;
  FIELDS_OF(BasePopup, tabPanel, use, email, password, emailFault, passwordFault, enter)
  METHODS_OF(BasePopup, OnClickEnter, OnEmail)

  // The key of what an account is good for here.
  static const char* Use();

  BasePopup& _Hide() override;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  void Select(int tab);
  void OnEmail();
  void OnClickEnter();
  void OnFault(const std::string& fault);
  void ShowFaults(const std::string& ofEmail, const std::string& ofPassword);

  bool isNew = false;
  bool isWaiting = false;
};

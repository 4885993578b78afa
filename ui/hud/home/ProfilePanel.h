#pragma once

#include "ui/kit/panels/PanelOf.h"

class Text;
class UserBox;

// Who plays: his face, his name, and his battle power. A tap opens his profile.
class ProfilePanel : public PanelOf<ProfilePanel> {
 public:
  Ref<UserBox> box;
  Ref<Text> userName;
  Ref<Text> power;
  FIELDS(box, userName, power)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;
  BaseNavigationPanel& _Hide() override;

 private:
  void OnClick() { Raise(NavigationEventType::ProfilePopupOpen); }
};

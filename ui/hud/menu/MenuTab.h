#pragma once

#include "engine/draw/Sprite.h"
#include "ui/kit/buttons/UI_Button.h"

class Image;

// A tab of the bottom menu: its picture is large, and grows while its page is open.
class MenuTab : public Tandrel::UI_Button {
 public:
  SpritePtr picture;
  Ref<Image> icon;
  FIELDS_OF(UI_Button, picture, icon)

  MenuTab& _TurnOn(bool value) override;
  MenuTab& _Set() override;
  MenuTab& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  MenuTab& ShowWhetherOpen();
};

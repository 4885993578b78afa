#pragma once

#include <string>

#include "ui/kit/panels/PanelOf.h"

class Image;
class Text;

// The cheapest farm that can rise just now; a tap raises it.
class LevelUpAlarmPanel : public PanelOf<LevelUpAlarmPanel> {
 public:
  Ref<SceneObject> item;
  Ref<Image> icon;
  Ref<Text> level;
  Ref<Text> count;
  FIELDS(item, icon, level, count)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 protected:
  void OnUpdate() override;

 private:
  void OnClick();

  std::string farm;
  double nextLook = 0;
};

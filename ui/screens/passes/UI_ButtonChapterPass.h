#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "ui/kit/buttons/BaseButton.h"

class Image;
class Text;

// The tab of a chapter. Where there is none, it is not there either.
class UI_ButtonChapterPass : public BaseButton {
 public:
  Ref<Text> label;
  Ref<Image> background;
  Ref<SceneObject> alarm;
  // When it is selected, and when not.
  std::vector<SpritePtr> backs;
  FIELDS(label, background, alarm, backs)
  METHODS(OnClick)

  UI_ButtonChapterPass& _TurnOn(bool isOn) override;
  UI_ButtonChapterPass& _SetUnable(bool isUnable) override;
  UI_ButtonChapterPass& _SetAlarm(bool isOn) override;
  UI_ButtonChapterPass& _SetLabel(const std::string& text) override;
  UI_ButtonChapterPass& _SetEvent(Callback<void()> value) override;

 private:
  void OnClick() { onClick(); }

  Callback<void()> onClick;
};

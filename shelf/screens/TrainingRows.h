#pragma once

#include "ui/kit/lists/ScrollData.h"

class Animator;
class Image;
class Text;

// A training that nobody can have yet.
class UI_TrainingItem : public RowOf<ScrollData> {
 public:
  // Has the trigger "show".
  Ref<Animator> anim;
  Ref<Image> icon;
  Ref<Text> statName;
  FIELDS(anim, icon, statName)
  METHODS(OnClick)

 private:
  void Show() override;
  void OnClick();
};

// A training with no more than its level, for trying out lists.
class UI_CharacteristicItem : public RowOf<ScrollData> {
 public:
  Ref<Text> textForInfo;
  FIELDS(textForInfo)
  METHODS(OnClick)

  void UpdateText();

 private:
  void Show() override { UpdateText(); }
  void OnClick();
};

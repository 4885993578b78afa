#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Image;
class Text;

// How a talent stands: dark while it is out of reach, with a gauge around it that fills, and of
// gold at the end.
class UI_ColleagueTechTreeIcon : public Component {
 public:
  // The gauge, the full gauge, the ground, and that of a full one.
  std::vector<SpritePtr> sprites;
  Ref<SceneObject> goBlack;
  Ref<Image> imgBackground;
  Ref<Image> imgIcon;
  Ref<Image> imgGauge;
  Ref<Text> textCount;
  FIELDS(sprites, goBlack, imgBackground, imgIcon, imgGauge, textCount)

  void Set(const std::string& ally, const std::string& talent);
  void Refresh();

 private:
  std::string colleagueId;
  std::string techTreeId;
};

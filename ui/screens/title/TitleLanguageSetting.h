#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Image;

// The game's name as a picture: the first sprite on a Korean device, the second on any other.
class TitleLanguageSetting : public Component {
 public:
  Ref<Image> image;
  std::vector<SpritePtr> sprites;
  FIELDS(image, sprites)

 protected:
  void OnStart() override;
};

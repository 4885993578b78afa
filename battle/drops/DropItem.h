#pragma once

#include <string>
#include <vector>

#include "battle/pools/PoolableItem.h"
#include "engine/draw/Sprite.h"

class Animator;
class DropActionInfo;
class SpriteView;

// Something that lies on the field for a moment.
class DropItem : public PoolableItem {
 public:
  Ref<Animator> ani;
  Ref<SpriteView> sr;
  // How it looks by itself; a coin also as a ruby.
  std::vector<SpritePtr> sprites;
  // Pops and hops, while the item itself stays where it will land.
  Ref<SceneObject> innerPos;
  FIELDS_OF(PoolableItem, ani, sr, sprites, innerPos)

  std::string dropItemName;
  // To the right, in world units per second.
  float speed = 0;

  // None is its own.
  void Set(SpritePtr sprite);
  // Lets it roll on a little, to one side or the other.
  void SetMove();
  // Lets it pop out as told.
  void Set(const DropActionInfo& dropActionInfo);

 protected:
  void OnUpdate() override;
};

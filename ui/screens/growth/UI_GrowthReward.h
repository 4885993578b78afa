#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"

class Animator;
class Image;
class Text;

// A mark on the way through a tier of growth, and what reaching it pays: a tap tells what that is.
class UI_GrowthReward : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> amount;
  Ref<Text> point;
  Ref<SceneObject> check;
  // Has the trigger "get".
  Ref<Animator> anim;
  FIELDS(icon, amount, point, check, anim)
  METHODS(OnClick)

  void Set(const OrderedMap<int64_t>& reward, int64_t atPoint, bool isReached);
  // Just now.
  void Get();

 private:
  void OnClick();

  std::string identifier;
};

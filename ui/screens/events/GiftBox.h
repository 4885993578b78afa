#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"

class AnimPlayer;
class Icon;
class Text;

// A gift among several that come one after the other: a day of a board, or so many minutes of play.
class GiftBox : public Component {
 public:
  Ref<AnimPlayer> anim;
  // When it comes.
  Ref<Text> label;
  // One of each for each item in it.
  std::vector<Ref<Icon>> icons;
  std::vector<Ref<Text>> names;
  FIELDS(anim, label, icons, names)
  METHODS(OnClick)

  // Of a tap on it, in whatever state it is.
  Callback<void()> onEvent;

  GiftBox& Set(const std::string& when, const OrderedMap<int64_t>& items);
  // It comes later, waits to be fetched, or was fetched.
  void Idle();
  void Active();
  void Complete();
  // It is being fetched: a small feast, after which it is complete.
  void Play();

 private:
  void OnClick() { onEvent(); }
};

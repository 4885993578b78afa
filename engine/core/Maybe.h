#pragma once

#include "engine/core/Ref.h"

// A Ref that content may leave out; whoever uses it asks first whether it is there. The check tells
// when any other Ref among a class's FIELDS is not filled:
//
//   Ref<Button> start;
//   Maybe<Text> hint;
//   std::vector<Maybe<Image>> stars;     any number of them, none too
//   FIELDS(start, hint, stars)
template <class T>
class Maybe : public Ref<T> {
 public:
  using Ref<T>::Ref;
  template <class U>
  requires std::convertible_to<U*, T*> Maybe(const Ref<U>& other) : Ref<T>(other) {}
};

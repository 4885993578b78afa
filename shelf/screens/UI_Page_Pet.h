#pragma once

#include <utility>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

// Reports the number of the pet that was tapped.
class UI_Page_Pet : public Component {
 public:
  METHODS(OnClick)

  UI_Page_Pet& SetClick(Callback<void(int)> value) { return onClick = std::move(value), *this; }
  void OnClick(int number) { onClick(number); }

 private:
  Callback<void(int)> onClick;
};

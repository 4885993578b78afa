#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class Text;

// One of the hero's stats. What goes beyond its cap has a button that tells where it goes.
class UI_StatInfoItem : public Component {
 public:
  Ref<Text> textName;
  Ref<Text> textValue;
  Ref<SceneObject> button;
  FIELDS(textName, textValue, button)
  METHODS(OnClick)

  using Listener = Callback<void(const UI_StatInfoItem&)>;
  void Set(const std::string& stat, Listener value);
  const std::string& Identifier() const { return identifier; }

 private:
  void OnClick() { onClick(*this); }

  std::string identifier;
  Listener onClick;
};

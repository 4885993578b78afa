#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

class Text;

// Shows one text after the other, over and over: "Loading.", "Loading..", "Loading...".
class LoadingText : public Component {
 public:
  Ref<Text> tt;
  // Texts, or their keys.
  std::vector<std::string> targetString;
  bool shouldLocalize = false;
  double interval = 0.3;  // seconds of real time
  FIELDS(tt, targetString, shouldLocalize, interval)

 protected:
  void OnStart() override;
  void OnFixedUpdate() override;

 private:
  double lastTime = 0;
  size_t nowNum = 0;
};

#pragma once

#include <optional>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "framework/time/TimeUtil.h"

class ChangeText;
class Image;
class Text;

// A place to study at: what is studied there, and how long it still takes. Its board refreshes it
// when that is done.
class UI_ResearchBox : public Component {
 public:
  Ref<SceneObject> unable;
  Ref<Text> unableLabel;
  Ref<SceneObject> empty;
  Ref<SceneObject> enable;
  Ref<Image> icon;
  Ref<Text> title;
  // The level that he has.
  Ref<Text> level;
  Ref<ChangeText> info;
  Ref<Image> gauge;
  Ref<Text> time;
  FIELDS(unable, unableLabel, empty, enable, icon, title, level, info, gauge, time)
  METHODS(OnClick)

  // A tap on what is studied there.
  Callback<void(const std::string&)> onEvent;

  void Set(int place);

 protected:
  void OnDisable() override { token.Cancel(); }

 private:
  void Refresh();
  void ShowTime();
  void OnClick();

  int num = 0;
  std::string identifier;
  CancelSource token;
  std::optional<Tandrel::TimeUtil> timer;
};

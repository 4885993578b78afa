#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

class Toggle;

// Pages of which one shows, each with a button that is a Toggle.
class UI_TabController : public Component {
 public:
  // Gets the number of the page.
  Event<int> onSelect;

  void AddTab(SceneObject& button, SceneObject& page);
  // Tells nobody when it is selected already.
  void Select(int index);
  // -1 for none.
  int Selected() const { return selected; }
  int Count() const { return static_cast<int>(tabs.size()); }

 private:
  struct Tab {
    Ref<Toggle> button;
    Ref<SceneObject> page;
  };
  void OnClick(int index);

  std::vector<Tab> tabs;
  int selected = -1;
};

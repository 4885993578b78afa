#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace Tandrel {
class TabPanel;
}

// Every piece that screens are made from, in every state: the place to look before building a
// screen, and after changing a piece.
//
//   build/release/veldan --offscreen "show Showroom; run 1; picture /tmp/a.png"
class Showroom : public Component {
 public:
  Ref<Tandrel::TabPanel> tabs;
  // What each tab shows.
  std::vector<Ref<SceneObject>> pages;
  FIELDS(tabs, pages)

 protected:
  void OnStart() override;

 private:
  void Select(int page);
};

#pragma once

#include <vector>

#include "ui/kit/panels/PanelOf.h"

// Which of the buffs that ads bring run just now. A tap opens them.
class ADBuffPanel : public PanelOf<ADBuffPanel> {
 public:
  // Two faces for each, by their order.
  std::vector<Ref<SceneObject>> onIcons;
  std::vector<Ref<SceneObject>> offIcons;
  FIELDS(onIcons, offIcons)
  METHODS(OnClick)

  // Whoever ends a buff refreshes the HUD.
  BaseNavigationPanel& _Refresh() override;

 private:
  void OnClick() { Raise(NavigationEventType::BuffADPopupOpen); }
};

#include "ui/hud/buffs/GridFit.h"

#include <algorithm>
#include <cmath>

#include "engine/core/SceneObject.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Box.h"

void GridFit::Apply(const std::vector<GridFit>& fits, const Ref<SceneObject>& grid) {
  const Vec2 screen = Screen::Size();
  const float aspect = std::floor(screen.x / screen.y * 100) / 100;
  const auto fit =
      std::ranges::find_if(fits, [=](const GridFit& one) { return aspect >= one.aspect; });
  if (fit == fits.end()) return;
  grid->SetLocalScale({fit->scale, fit->scale});
  Box& box = Box::Of(*grid);
  box.gap = fit->spacing;
  box.Changed();
}

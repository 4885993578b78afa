#include "ui/screens/town/BuildingMarker.h"

std::string BuildingMarker(std::string_view building, std::string_view button) {
  constexpr std::string_view farm = "Farm";
  if (building.starts_with(farm)) building.remove_prefix(farm.size());
  return std::string("Btn_Building").append(building).append("_").append(button);
}

#pragma once

#include <string>
#include <string_view>

// What quests call a button of a building: those of Farm1 are "Btn_Building1_upgrade", where it is
// built, and "Btn_Building1_Levelup".
std::string BuildingMarker(std::string_view building, std::string_view button);

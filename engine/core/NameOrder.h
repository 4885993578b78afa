#pragma once

#include <string_view>

// Whether a name stands before another in a list for people: their numbers count as numbers, so
// that Treasure2 comes before Treasure10.
bool ComesBefore(std::string_view name, std::string_view other);

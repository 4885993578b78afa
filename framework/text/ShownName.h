#pragma once

#include <string>
#include <string_view>

// A player's name for a text on the screen, alone or among other words. Nobody can be sure of what
// others call themselves: one that is too long is cut, and tags in it are shown as they are typed.
std::string ShownName(std::string_view name);

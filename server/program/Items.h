#pragma once

#include <string>

// Throws a std::runtime_error for what is no item that players can get, and names the nearest that
// is. The game's own tables tell, which lie in the same folder.
void CheckItem(const std::string& name);

#pragma once

#include <string>
#include <vector>

// Reads all that the game consists of besides its code, and gives every fault with its file. No
// game may run meanwhile.
std::vector<std::string> CheckContent();

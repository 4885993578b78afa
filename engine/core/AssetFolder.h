#pragma once

#include <string>

// Where the game's content lies: the folder that VELDAN_ASSETS names, else "assets" here, else
// beside the program or above it.
const std::string& AssetFolder();

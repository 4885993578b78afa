#pragma once

#include <cstdint>
#include <string>
#include <vector>

class DB_Treasure;

// What stands in the places {1}, {2} ... of the text that says what wearing the treasure does.
std::vector<std::string> DescribeTreasure(const DB_Treasure& treasure, int64_t level);

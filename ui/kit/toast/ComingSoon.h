#pragma once

#include <string_view>

// For whatever the player asks for and nobody has built yet: tells him so. Nothing else answers for
// missing screens.
void ComingSoon(std::string_view what);

#pragma once

#include <string>

// Films the fight of a stage, by a hero who is just strong enough: twelve pictures, `step` seconds
// apart, that begin so long after it has begun. To a WAV, half a minute of what is heard.
void FilmStage(const std::string& stage, double from, double step, const std::string& path);

#pragma once

#include <string>

// Films one of the hero's skills in a battle: 24 pictures, `step` seconds apart, that begin so long
// after he has used it.
void FilmSkill(const std::string& skill, double from, double step, const std::string& path);

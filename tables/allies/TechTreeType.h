#pragma once

#include "engine/core/Enum.h"

// A node's stat counts always, or only while its ally fights; a Skill node opens the ally's skill.
ENUM(TechTreeType, Status = 0, Skill = 1, Individual = 2)

#pragma once

#include "engine/core/Enum.h"

ENUM(EventType, None = -1, Attendance = 0, Connect = 1, Roulette = 2, Mission = 3, Bingo = 4,
     FirstPurchase = 5, SeasonePass = 6, QuestPass = 7, HotTime = 8, MissionShop = 9,
     EventRush = 10, SeasonPass = 11, End = 12)

// Normal ends with its last day, Infinity begins anew.
ENUM(AttendanceType, Normal = 0, Infinity = 1)

#pragma once

#include "engine/core/Enum.h"

// How far the hub has come in starting up.
ENUM(FieldSceneFlowState, None = -1, Start = 0, Set = 1, Openning = 2, FieldBattleInit = 3,
     Attendance = 4, SurprisePackage = 5, ExcuteEvent = 6, ReceiveIAP = 7, IndiCatorStart = 8,
     FieldBattleStart = 9, ContentOpenCheck = 10, End = 11)

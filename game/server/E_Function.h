#pragma once

#include "engine/core/Enum.h"

// What the service's functions are called. Builds for developers put "dev_" before it.
ENUM(E_Function, fun_getUserMailBox = 0, fun_receiveMailBox = 1, fun_receiveAllMailBox = 2,
     fun_startCheck = 3, fun_getWorldRanking = 4, fun_checkNickname = 5, fun_deleteUser = 6,
     fun_unregisterUser = 7, fun_useCoupon = 8, fun_getNotice = 9, fun_getEventList = 10,
     fun_getMyStageRanking = 12, fun_getStageRanking = 13, fun_accountLinking = 14)

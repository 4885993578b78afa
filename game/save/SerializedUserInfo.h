/*
 * Joins the ten parts of a save into one record, whose member names are the keys of the document.
 */
#pragma once

#include "game/save/SerializedUserInfo_Building.h"
#include "game/save/SerializedUserInfo_Core.h"
#include "game/save/SerializedUserInfo_Currency.h"
#include "game/save/SerializedUserInfo_GameEvent.h"
#include "game/save/SerializedUserInfo_Growth.h"
#include "game/save/SerializedUserInfo_Inventory.h"
#include "game/save/SerializedUserInfo_Main.h"
#include "game/save/SerializedUserInfo_Purchase.h"
#include "game/save/SerializedUserInfo_Quest.h"
#include "game/save/SerializedUserInfo_Stage.h"

// A whole save. In this order its parts go back into the player's state.
struct SerializedUserInfo {
  SerializedUserInfo_Main main;
  SerializedUserInfo_Inventory inventory;
  SerializedUserInfo_Currency currency;
  SerializedUserInfo_Stage stage;
  SerializedUserInfo_Building building;
  SerializedUserInfo_Growth growth;
  SerializedUserInfo_Purchase purchase;
  SerializedUserInfo_Quest quest;
  SerializedUserInfo_Core core;
  SerializedUserInfo_GameEvent gameEvent;
  // Each member is named again here, and its place in this list is its place in the document, so a
  // new part has to be entered both above and here.
  FIELDS(main, inventory, currency, stage, building, growth, purchase, quest, core, gameEvent)
};

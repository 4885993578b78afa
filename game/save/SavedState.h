#pragma once

#include "game/save/parts/SavedBuilding.h"
#include "game/save/parts/SavedCore.h"
#include "game/save/parts/SavedCurrency.h"
#include "game/save/parts/SavedGameEvent.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/save/parts/SavedInventory.h"
#include "game/save/parts/SavedMain.h"
#include "game/save/parts/SavedPurchase.h"
#include "game/save/parts/SavedQuest.h"
#include "game/save/parts/SavedStage.h"

class JsonValue;

// The player's state as a save holds it. A new one is that of a new player.
struct SavedState : SavedMain,
                    SavedInventory,
                    SavedCurrency,
                    SavedStage,
                    SavedBuilding,
                    SavedGrowth,
                    SavedPurchase,
                    SavedQuest,
                    SavedCore,
                    SavedGameEvent {
  // Throws a JsonError when anything in the document cannot be read.
  void Read(const JsonValue& document);
  // Mends what older versions have left out, and sorts out what this one does not know.
  void Complete();

  // The parts in the order of the document, and the JSON text of one.
  std::vector<SaveType> Parts() const;
  std::string Write(SaveType part) const;

 private:
  template <class Visitor>
  void VisitParts(Visitor&& visit) const;
};

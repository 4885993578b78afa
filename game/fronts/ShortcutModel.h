#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "tables/items/InventoryShortcutType.h"
#include "tables/items/ShortcutType.h"
#include "tables/layer/RowPtr.h"

class DB_InventoryShortcut;

// Leads the player somewhere in the game; ShortcutEvent tells who takes him there.
class ShortcutModel {
 public:
  static void Move(ShortcutType type, Callback<void()> onComplete = {});
  static void Move(ShortcutType type, const std::string& identifier,
                   Callback<void()> onComplete = {});
  // To one of the places where items are got.
  static void Move(const std::string& identifier);

  // --- Those places ---

  // None for an unknown one: it has no text and no icon, and leads nowhere.
  static RowPtr<DB_InventoryShortcut> GetInventoryData(const std::string& identifier);
  static RowPtr<DB_InventoryShortcut> GetInventoryData(int num);
  static RowPtr<DB_InventoryShortcut> GetInventoryData(InventoryShortcutType type);
  static int inventoryDataListCount();
  // The key of its name.
  static std::string GetInventoryLocalText(const std::string& identifier);
  static std::string GetInventoryIcon(const std::string& identifier);
  static ShortcutType GetShortcutType(const std::string& identifier);
  static bool IsMove(const std::string& identifier);
};

#pragma once

#include <memory>

#include "engine/core/Callback.h"
#include "ui/kit/Connector.h"

class FieldProductPanel;
class TownStorageInventoryItem;

// The goods of the town's storage in the HUD. Without it all answers are no and nothing happens.
class FieldProductPanelConnector : public Connector<FieldProductPanel> {
 public:
  using Item = std::shared_ptr<TownStorageInventoryItem>;

  static bool Add(const Item& data);
  static bool PlayAdd(const Item& data, Callback<void()> onComplete);
  static bool PlaySell(const Item& data, Callback<void()> onComplete);
  static bool PlaySell(int num, Callback<void()> onComplete);
  static Ref<FieldProductPanel> SetOff(const Item& data);
  static Ref<FieldProductPanel> SetOff(int num);
  static int GetLastNum();
  static Ref<FieldProductPanel> Refresh();

  static bool IsEmpty() { return !controller; }
};

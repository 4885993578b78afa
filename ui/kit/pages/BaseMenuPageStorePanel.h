/*
 * Declares the calls for blocks of products in the store and for the product cards, as two pairs
 * of interface and base class. The defaults do nothing and return the object, so that calls can be
 * chained.
 */
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"

class IMenuPageBottomPanel {
 public:
  virtual ~IMenuPageBottomPanel() = default;

  virtual IMenuPageBottomPanel& _Set() = 0;
  virtual IMenuPageBottomPanel& _Refresh() = 0;
  virtual IMenuPageBottomPanel& _SetEvent(BottomCallback onEvent) = 0;
  virtual IMenuPageBottomPanel& _Hide() = 0;
};

// A block of products in the store. The page's layout stacks them; one that is hidden takes no
// room.
class BaseMenuPageStorePanel : public Component, public IMenuPageBottomPanel {
 public:
  BaseMenuPageStorePanel& _Set() override { return *this; }
  BaseMenuPageStorePanel& _Refresh() override { return *this; }
  BaseMenuPageStorePanel& _SetEvent(BottomCallback) override { return *this; }
  // Does not deactivate the object; a panel that can disappear does that in its override.
  BaseMenuPageStorePanel& _Hide() override { return *this; }
};

class IMenuPageBottomPanelItem {
 public:
  virtual ~IMenuPageBottomPanelItem() = default;

  virtual IMenuPageBottomPanelItem& _Set(const std::string& value) = 0;
  virtual IMenuPageBottomPanelItem& _Refresh() = 0;
  virtual IMenuPageBottomPanelItem& _SetEvent(BottomCallback onEvent) = 0;
};

// The card of one product.
class BaseMenuPageStorePanelItem : public Component, public IMenuPageBottomPanelItem {
 public:
  // Not in the interface, so a caller needs a BaseMenuPageStorePanelItem. A class that overrides
  // just one _Set hides the other from calls through its own type.
  virtual BaseMenuPageStorePanelItem& _Set() { return *this; }
  BaseMenuPageStorePanelItem& _Set(const std::string&) override { return *this; }
  BaseMenuPageStorePanelItem& _Refresh() override { return *this; }
  BaseMenuPageStorePanelItem& _SetEvent(BottomCallback) override { return *this; }
};

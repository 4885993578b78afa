/*
 * Declares what a main page asks of the page behind one of its tabs, with defaults that do
 * nothing. TabPage drives it: _Show, then _Select with the inner tab, then _SetEvent, and _Hide
 * when the tab is left.
 */
#pragma once

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"

class IMenuPageBottom {
 public:
  virtual ~IMenuPageBottom() = default;

  virtual IMenuPageBottom& _Show() = 0;
  virtual IMenuPageBottom& _Refresh() = 0;
  virtual IMenuPageBottom& _Hide() = 0;
  virtual IMenuPageBottom& _Select(int value) = 0;
  virtual IMenuPageBottom& _Select(int value, int value2) = 0;
  virtual IMenuPageBottom& _SetEvent(BottomCallback onEvent) = 0;
};

// What one tab of a main page shows.
class BaseMenuPageBottom : public Component, public IMenuPageBottom {
 public:
  BaseMenuPageBottom& _Show() override { return *this; }
  BaseMenuPageBottom& _Refresh() override { return *this; }
  BaseMenuPageBottom& _Hide() override { return *this; }
  // TabPage calls it whenever it opens the tab, with 0 after a tap; a page without inner tabs can
  // leave it alone.
  BaseMenuPageBottom& _Select(int) override { return *this; }
  BaseMenuPageBottom& _Select(int, int) override { return *this; }
  BaseMenuPageBottom& _SetEvent(BottomCallback) override { return *this; }
};

// Which main page the tab belongs to.
class BaseMenuPageAdventure : public BaseMenuPageBottom {};
// These classes add no members; TabPage finds whichever it is as a BaseMenuPageBottom.
class BaseMenuPageVeldan : public BaseMenuPageBottom {};
class BaseMenuPageInventory : public BaseMenuPageBottom {};
class BaseMenuPagePet : public BaseMenuPageBottom {};
class BaseMenuPageSkill : public BaseMenuPageBottom {};
class BaseMenuPageStore : public BaseMenuPageBottom {};

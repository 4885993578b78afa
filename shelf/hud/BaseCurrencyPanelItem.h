/*
 * Gives callers one chainable interface to currency counters. Each method here does nothing and
 * returns the item, so a counter overrides just what it can show, and calls to the rest have no
 * effect.
 */
#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class BigInteger;

// A counter of one currency in the HUD.
class BaseCurrencyPanelItem : public Component {
 public:
  // An override may narrow the returned type to its own class, as CurrencyPanelItem does, so that
  // a chain begun on that class stays on it.
  virtual BaseCurrencyPanelItem& Set() { return *this; }
  virtual BaseCurrencyPanelItem& Refresh() { return *this; }
  virtual BaseCurrencyPanelItem& Select() { return *this; }
  virtual BaseCurrencyPanelItem& SetBlock(bool) { return *this; }
  virtual BaseCurrencyPanelItem& SetAlarm(bool) { return *this; }
  virtual BaseCurrencyPanelItem& SetIcon(const std::string&) { return *this; }
  virtual BaseCurrencyPanelItem& SetCurrency(const BigInteger&) { return *this; }
  virtual BaseCurrencyPanelItem& SetButton(bool) { return *this; }
  virtual BaseCurrencyPanelItem& SetSelect(Callback<void()>) { return *this; }
};

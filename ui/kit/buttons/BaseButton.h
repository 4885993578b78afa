#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

class IButton {
 public:
  virtual ~IButton() = default;

  virtual IButton& _Set() = 0;
  virtual IButton& _Refresh() = 0;
  virtual IButton& _TurnOn(bool value) = 0;
  virtual IButton& _SetLock(bool value) = 0;
  virtual IButton& _SetUnable(bool value) = 0;
  virtual IButton& _SetAlarm(bool value) = 0;
  virtual IButton& _SetLabel(const std::string& value) = 0;
  virtual IButton& _SetEvent(Callback<void()> on) = 0;
};

// A tab, or a button of a menu.
class BaseButton : public Component, public IButton {
 public:
  BaseButton& _Set() override { return *this; }
  BaseButton& _Refresh() override { return *this; }
  BaseButton& _TurnOn(bool) override { return *this; }
  BaseButton& _SetLock(bool) override { return *this; }
  BaseButton& _SetUnable(bool) override { return *this; }
  BaseButton& _SetAlarm(bool) override { return *this; }
  BaseButton& _SetLabel(const std::string&) override { return *this; }
  BaseButton& _SetEvent(Callback<void()>) override { return *this; }

  // Whether the game has come to what it leads to.
  virtual bool isOpen() const { return true; }
  virtual void TellWhyClosed() const {}
};

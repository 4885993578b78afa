#pragma once

#include "engine/core/Component.h"

// Keeps a box that hangs in the whole screen clear of notches and rounded corners.
class SafeArea : public Component {
 protected:
  void OnCreate() override { Fit(); }
  void OnFocus(bool hasFocus) override {
    if (hasFocus) Fit();
  }

 private:
  void Fit();
};

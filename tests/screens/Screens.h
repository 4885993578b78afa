#pragma once

#include <span>
#include <string_view>

class Driver;

// Something that a player can have before him, and the steps that open it.
struct ScreenVisit {
  const char* name;
  const char* steps;

  // Begins in the hub, whatever greets the player there.
  void Open(Driver& game) const;
};

// All pages, popups and HUDs. A new screen has a line here, in Screens.cpp.
std::span<const ScreenVisit> AllScreens();

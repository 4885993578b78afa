/*
 * Sets out the calls that fill a quest line and react to a tap on it. Each default does nothing
 * and returns the line for chaining, so a look overrides the parts it has and ignores the rest.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

// How the line of the main quest looks.
class BaseQuestPanelUI : public Component {
 public:
  virtual BaseQuestPanelUI& Set() { return *this; }
  virtual BaseQuestPanelUI& Refresh() { return *this; }
  virtual BaseQuestPanelUI& Select() { return *this; }
  virtual BaseQuestPanelUI& SetAlarm(bool) { return *this; }
  virtual BaseQuestPanelUI& SetNumber(const std::string&) { return *this; }
  virtual BaseQuestPanelUI& SetTitle(const std::string&) { return *this; }
  virtual BaseQuestPanelUI& SetScore(const std::string&) { return *this; }
  // The reward's identifier, then its amount.
  virtual BaseQuestPanelUI& SetReward(const std::string&, int64_t) { return *this; }
  virtual BaseQuestPanelUI& SetSelect(Callback<void()>) { return *this; }
};

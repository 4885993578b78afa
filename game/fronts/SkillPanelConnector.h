#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "game/fronts/Connector.h"
#include "tables/common/AttributeType.h"

namespace Tandrel {
class SkillPanel;
}

// The bar of skills in the battle, by their slots from 0.
class SkillPanelConnector : public Connector<Tandrel::SkillPanel> {
 public:
  using Panel = Ref<Tandrel::SkillPanel>;

  static Panel Set();
  static Panel SetAuto(bool value);
  static Panel SetBuff(bool value);
  static Panel SetIcon(int slot, const std::string& icon);
  static Panel SetAttribute(int slot, AttributeType type);
  static Panel SetPlayTime(int slot, float seconds);
  static Panel SetCoolTime(int slot, float seconds);
  static Panel GlobalCoolTime(int slot, float gauge);
  static Panel SetAutoDelay(int slot, float seconds);
  static Panel Play(int slot);
  static Panel Empty(int slot);
  static Panel Stop(int slot);
  static Panel Lock(int slot);
  static Panel SetComplete(Callback<void(int)> on);
  // Told "auto" or "buff".
  static Panel SetClickAuto(Callback<void(const std::string&)> onClick);
  static Panel SetClickSkill(Callback<void(int)> onClick);

  static bool IsEmpty();
};

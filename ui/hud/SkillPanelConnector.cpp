#include "game/fronts/SkillPanelConnector.h"

#include "ui/hud/battle/SkillPanel.h"

using Panel = SkillPanelConnector::Panel;
using Tandrel::SkillPanel;

bool SkillPanelConnector::IsEmpty() { return IsMissing("SkillPanel is Empty"); }

Panel SkillPanelConnector::Set() {
  return Forward(IsEmpty(), [](SkillPanel& panel) { panel.Set(); });
}
Panel SkillPanelConnector::SetAuto(bool value) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetAuto(value); });
}
Panel SkillPanelConnector::SetBuff(bool value) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetBuff(value); });
}
Panel SkillPanelConnector::SetIcon(int slot, const std::string& icon) {
  return Forward(IsEmpty(), [&](SkillPanel& panel) { panel.SetIcon(slot, icon); });
}
Panel SkillPanelConnector::SetAttribute(int slot, AttributeType type) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetAttribute(slot, type); });
}
Panel SkillPanelConnector::SetPlayTime(int slot, float seconds) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetPlayTime(slot, seconds); });
}
Panel SkillPanelConnector::SetCoolTime(int slot, float seconds) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetCoolTime(slot, seconds); });
}
Panel SkillPanelConnector::GlobalCoolTime(int slot, float gauge) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.GlobalCoolTime(slot, gauge); });
}
Panel SkillPanelConnector::SetAutoDelay(int slot, float seconds) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.SetAutoDelay(slot, seconds); });
}
Panel SkillPanelConnector::Play(int slot) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.Play(slot); });
}
Panel SkillPanelConnector::Empty(int slot) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.Empty(slot); });
}
Panel SkillPanelConnector::Stop(int slot) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.Stop(slot); });
}
Panel SkillPanelConnector::Lock(int slot) {
  return Forward(IsEmpty(), [=](SkillPanel& panel) { panel.Lock(slot); });
}
Panel SkillPanelConnector::SetComplete(Callback<void(int)> on) {
  return Forward(IsEmpty(), [&](SkillPanel& panel) { panel.SetComplete(std::move(on)); });
}
Panel SkillPanelConnector::SetClickAuto(Callback<void(const std::string&)> onClick) {
  return Forward(IsEmpty(), [&](SkillPanel& panel) { panel.SetClickAuto(std::move(onClick)); });
}
Panel SkillPanelConnector::SetClickSkill(Callback<void(int)> onClick) {
  return Forward(IsEmpty(), [&](SkillPanel& panel) { panel.SetClickSkill(std::move(onClick)); });
}

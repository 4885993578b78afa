#include "ui/framework/hud/SkillPanelConnector.h"

#include "engine/core/Log.h"

using Panel = SkillPanelConnector::Panel;

Panel SkillPanelConnector::Set() { return NotBuiltYet("the bar of skills"), nullptr; }
Panel SkillPanelConnector::SetAuto(bool) { return Set(); }
Panel SkillPanelConnector::SetBuff(bool) { return Set(); }
Panel SkillPanelConnector::SetIcon(int, const std::string&) { return Set(); }
Panel SkillPanelConnector::SetAttribute(int, AttributeType) { return Set(); }
Panel SkillPanelConnector::SetPlayTime(int, float) { return Set(); }
Panel SkillPanelConnector::SetCoolTime(int, float) { return Set(); }
Panel SkillPanelConnector::GlobalCoolTime(int, float) { return Set(); }
Panel SkillPanelConnector::SetAutoDelay(int, float) { return Set(); }
Panel SkillPanelConnector::Play(int) { return Set(); }
Panel SkillPanelConnector::Empty(int) { return Set(); }
Panel SkillPanelConnector::Stop(int) { return Set(); }
Panel SkillPanelConnector::Lock(int) { return Set(); }
Panel SkillPanelConnector::SetComplete(Callback<void(int)>) { return Set(); }
Panel SkillPanelConnector::SetClickAuto(Callback<void(const std::string&)>) { return Set(); }
Panel SkillPanelConnector::SetClickSkill(Callback<void(int)>) { return Set(); }
bool SkillPanelConnector::IsEmpty() { return !controller; }

#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "tables/common/AttributeType.h"

// How the bar of skills looks.
class BaseSkillPanelUI : public Component {
 public:
  virtual BaseSkillPanelUI& Set() { return *this; }
  virtual BaseSkillPanelUI& Refresh() { return *this; }
  virtual BaseSkillPanelUI& SetAutoBtn(bool) { return *this; }
  virtual BaseSkillPanelUI& SetBuffBtn(bool) { return *this; }
  virtual BaseSkillPanelUI& SetClickAuto(Callback<void(const std::string&)>) { return *this; }
};

// One skill in the bar: what it does.
class BaseSkillPanelItem : public Component {
 public:
  virtual int GetPos() { return -1; }
  virtual BaseSkillPanelItem& Set() { return *this; }
  virtual BaseSkillPanelItem& Set(int) { return *this; }
  virtual BaseSkillPanelItem& Refresh() { return *this; }
  virtual BaseSkillPanelItem& SetPlayTime(float) { return *this; }
  virtual BaseSkillPanelItem& SetCoolTime(float) { return *this; }
  virtual BaseSkillPanelItem& GlobalCooltime(float) { return *this; }
  virtual BaseSkillPanelItem& SetAutoDelay(float) { return *this; }
  virtual BaseSkillPanelItem& SetIcon(const std::string&) { return *this; }
  virtual BaseSkillPanelItem& SetAttribute(AttributeType) { return *this; }
  virtual BaseSkillPanelItem& Empty() { return *this; }
  virtual BaseSkillPanelItem& Lock() { return *this; }
  virtual BaseSkillPanelItem& Idle() { return *this; }
  virtual BaseSkillPanelItem& Play() { return *this; }
  virtual BaseSkillPanelItem& Next() { return *this; }
  virtual BaseSkillPanelItem& SetFail(Callback<void()>) { return *this; }
  virtual BaseSkillPanelItem& SetComplete(Callback<void()>) { return *this; }
  virtual BaseSkillPanelItem& SetClick(Callback<void()>) { return *this; }
};

// The same: how it looks.
class BaseSkillPanelItemUI : public Component {
 public:
  virtual int GetPos() { return -1; }
  virtual BaseSkillPanelItemUI& Set() { return *this; }
  virtual BaseSkillPanelItemUI& Set(int) { return *this; }
  virtual BaseSkillPanelItemUI& Refresh() { return *this; }
  virtual BaseSkillPanelItemUI& SetPlayTime(float) { return *this; }
  virtual BaseSkillPanelItemUI& SetCooltime(float) { return *this; }
  virtual BaseSkillPanelItemUI& GlobalCooltime(float) { return *this; }
  virtual BaseSkillPanelItemUI& SetAutoDelay(float) { return *this; }
  virtual BaseSkillPanelItemUI& SetIcon(const std::string&) { return *this; }
  virtual BaseSkillPanelItemUI& SetAttribute(AttributeType) { return *this; }
  virtual BaseSkillPanelItemUI& SetLock(bool) { return *this; }
  virtual BaseSkillPanelItemUI& SetGauge(float) { return *this; }
  virtual BaseSkillPanelItemUI& SetTime(float) { return *this; }
  virtual BaseSkillPanelItemUI& Empty() { return *this; }
  virtual BaseSkillPanelItemUI& Lock() { return *this; }
  virtual BaseSkillPanelItemUI& Idle() { return *this; }
  virtual BaseSkillPanelItemUI& Play() { return *this; }
  virtual BaseSkillPanelItemUI& Next() { return *this; }
  virtual BaseSkillPanelItemUI& SetComplete(Callback<void()>) { return *this; }
  virtual BaseSkillPanelItemUI& SetClick(Callback<void()>) { return *this; }
};

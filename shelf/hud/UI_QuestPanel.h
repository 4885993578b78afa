#pragma once

#include "engine/core/Maybe.h"
#include "shelf/hud/BaseQuestPanelUI.h"

class Animator;
class Text;

// The main quest's title and reward, for whoever wants to show them beside the HUD.
class UI_QuestPanel : public BaseQuestPanelUI {
 public:
  Ref<SceneObject> Alarm;
  Maybe<Animator> baseAni;
  Ref<Text> number;
  Ref<Text> title;
  Ref<Text> rewardAmount;
  FIELDS(Alarm, baseAni, number, title, rewardAmount)
  METHODS(OnClick)

  UI_QuestPanel& Set() override;
  UI_QuestPanel& Select() override;
  UI_QuestPanel& SetAlarm(bool isOn) override;
  UI_QuestPanel& SetNumber(const std::string& text) override;
  UI_QuestPanel& SetTitle(const std::string& text) override;
  // Of any kind: it stands for points.
  UI_QuestPanel& SetReward(const std::string& rewardIdentifier, int64_t count) override;
  UI_QuestPanel& SetSelect(Callback<void()> value) override;

 protected:
  void OnStart() override { Set(); }

 private:
  void OnClick() { Select(); }

  Callback<void()> onSelect;
};

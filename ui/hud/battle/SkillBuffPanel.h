#pragma once

#include <array>
#include <vector>

#include "tables/layer/RowPtr.h"
#include "ui/kit/panels/BaseNavigationPanel.h"

class AnimPlayer;
class DB_StageCombatEffect;
class Icon;

// One buff at work.
class UI_SkillBuffItem : public Component {
 public:
  // Has a trigger for each rank: "1", "2" ...
  Ref<AnimPlayer> anim;
  Ref<Icon> icon;
  FIELDS(anim, icon)

  // None hides it.
  UI_SkillBuffItem& Set(const RowPtr<DB_StageCombatEffect>& value = nullptr);

 private:
  RowPtr<DB_StageCombatEffect> data;
};

// The buffs that are at work in the battle, at most four, without gaps. Whoever gives them reaches
// it through the SkillBuffConnector.
class SkillBuffPanel : public BaseNavigationPanel {
 public:
  std::vector<Ref<UI_SkillBuffItem>> items;
  FIELDS(items)

  SkillBuffPanel& Set();
  // What the slot of that number, from 0, holds from now on; none empties it.
  SkillBuffPanel& Select(int num, RowPtr<DB_StageCombatEffect> data);
  // Empties all of them.
  SkillBuffPanel& Refresh();

  SkillBuffPanel& _Set() override { return Set(); }
  SkillBuffPanel& _Refresh() override { return Refresh(); }

 protected:
  void OnCreate() override;

 private:
  std::array<RowPtr<DB_StageCombatEffect>, 4> datas;
};

#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "game/fronts/BattleBuffEvent.h"
#include "tables/layer/RowPtr.h"

class DB_StageCombatEffect;
class Icon;
class Image;
class Text;

// The card of a battle buff that is offered.
class UI_BattleBuffSelectItem : public Component {
 public:
  std::vector<Ref<Text>> titles;
  Ref<Icon> icon;
  // Of a new one; in place of these, of one that the player holds, what it is and what it becomes.
  std::vector<Ref<Text>> levels;
  Ref<SceneObject> levelLabel;
  std::vector<Ref<Text>> beforeLevels;
  std::vector<Ref<Text>> afterLevels;
  Ref<Text> info;
  Ref<Image> button;
  Ref<Text> label;
  // For a new one, one that takes another's place, and a better one.
  std::vector<SpritePtr> buttonFrames;
  Ref<SceneObject> indicator;
  // Shows around one that is taken for the player.
  Maybe<SceneObject> chosen;
  FIELDS(titles, icon, levels, levelLabel, beforeLevels, afterLevels, info, button, label,
         buttonFrames, indicator, chosen)
  METHODS(OnClick)

  // With the rank that he has of it; 0 for a new one. `isFull` tells that all his slots are taken.
  UI_BattleBuffSelectItem& Set(int beforeLevel, RowPtr<DB_StageCombatEffect> data, bool isFull);
  UI_BattleBuffSelectItem& SetEvent(BattleBuffCallback value);
  UI_BattleBuffSelectItem& SetIndi(bool isOn);
  UI_BattleBuffSelectItem& SetChosen(bool isOn);

  // Only for players who pick themselves.
  void OnClick();
  void OnSelect();

 private:
  void SetLevels(int beforeLevel);
  void SetButton(bool isFull);

  RowPtr<DB_StageCombatEffect> data;
  BattleBuffCallback onEvent;
};

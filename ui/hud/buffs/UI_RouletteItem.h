#pragma once

#include <vector>

#include "battle/buffs/RouletteEvent.h"
#include "engine/core/Component.h"
#include "tables/layer/RowPtr.h"

class AnimPlayer;
class DB_StageCombatEffect;
class Icon;
class Text;

// A slot for a battle buff. What it is given shows when it reveals it: it spins, and stops there.
class UI_RouletteItem : public Component {
 public:
  // Has the states "SkillBuff_default" and "active", and the trigger "shuffle", whose event is the
  // moment in which the buff shows.
  Ref<AnimPlayer> anim;
  // What shines behind the buff: the more, the higher its rank. Has a trigger for each.
  Ref<AnimPlayer> effect;
  Ref<Text> title;
  std::vector<Ref<Icon>> icons;
  std::vector<Ref<Text>> levels;
  Ref<Text> info;
  // What lies below its words; an empty slot has none to show.
  Ref<SceneObject> plate;
  Ref<SceneObject> inidcator;
  FIELDS(anim, effect, title, icons, levels, info, plate, inidcator)
  METHODS(OnClick)

  // Empty, and nobody listens.
  UI_RouletteItem& Set();
  UI_RouletteItem& Set(RowPtr<DB_StageCombatEffect> row);
  UI_RouletteItem& SetEvent(Callback<void(RouletteEventType)> value);
  // Looks empty.
  UI_RouletteItem& Refresh();
  // Shines, as one that holds something does.
  UI_RouletteItem& Idle();
  // Reveals what it was given.
  UI_RouletteItem& Select();
  UI_RouletteItem& SetIndicator(bool isOn);
  // Of a rank without words it keeps what it says.
  void SetLevel(int level);

  void OnClick() { onEvent(RouletteEventType::Click); }

 private:
  void SetIcon();
  void SetInfo();
  void Shine();
  void Reveal();
  void Complete() { onEvent(RouletteEventType::ShowComplete); }

  RowPtr<DB_StageCombatEffect> data;
  Callback<void(RouletteEventType)> onEvent;
};

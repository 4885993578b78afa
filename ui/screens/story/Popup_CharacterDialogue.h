#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "tables/layer/RowPtr.h"
#include "ui/kit/popup/BasePopup.h"

class AnimPlayer;
class DB_QuestIndicator;
class ScriptRead;
class Text;

// Somebody enters and says a line of the tutorial. A tap while it is being written shows all of it;
// the next closes. It cannot be closed before. In battles that go on by themselves it closes
// itself.
class Popup_CharacterDialogue : public PopupOf<Popup_CharacterDialogue> {
 public:
  enum class eState { None = -1, Character = 0, Talk = 1, Idle = 2, End = 3 };

  Ref<AnimPlayer> anim;
  // Whoever speaks, with what is said. Stands higher where that is about the foot of the screen.
  Ref<SceneObject> stage;
  // "Character01" and on.
  std::vector<Ref<SceneObject>> characters;
  Ref<Text> nameLabel;
  Ref<ScriptRead> talk;
  Ref<SceneObject> talkArrow;
  // Seconds for a letter.
  float characterInterval = 0.1f;
  FIELDS_OF(BasePopup, anim, stage, characters, nameLabel, talk, talkArrow, characterInterval)
  METHODS_OF(BasePopup, OnClick)

  Popup_CharacterDialogue& Set(const RowPtr<DB_QuestIndicator>& value);

  BasePopup& _Show() override;
  BasePopup& _Hide() override;

 private:
  void PlayDialog();
  void OnSaid();
  void OnClick();

  RowPtr<DB_QuestIndicator> data;
  eState state = eState::None;
  // Ends the wait for a tap.
  Tween goOn;
};

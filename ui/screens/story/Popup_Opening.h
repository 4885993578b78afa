#pragma once

#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "tables/layer/RowPtr.h"
#include "ui/kit/popup/BasePopup.h"

class AnimPlayer;
class DB_DataOpening;
class ScriptRead;
class Text;

// The story that a new player sees first: what DB_DataOpening says, step after step. Pictures move
// by themselves; told lines come in blocks, from "Start" to "End", and spoken ones singly, and each
// then waits for a tap. A tap while one is being written shows all of it.
//
// The opener hears Close when the player wants to skip, which leaves it open, and whenever it
// closes; before that, SaveData at the story's own end.
class Popup_Opening : public PopupOf<Popup_Opening> {
 public:
  // Where the steps play, by the number in their names.
  Ref<SceneObject> Scene1;
  Ref<SceneObject> Scene2;
  Ref<SceneObject> Scene3;
  Ref<AnimPlayer> opening01Anim;
  Ref<AnimPlayer> opening02Anim;
  // The figures, and the box that they speak in.
  Ref<AnimPlayer> textAnim;
  Ref<AnimPlayer> fadeAnim;
  Ref<SceneObject> fadeIn_Out;
  Ref<SceneObject> skipButton;
  Ref<ScriptRead> narration;
  Ref<SceneObject> narrationArrow;
  // Where taps go on.
  Ref<SceneObject> narrationButton;
  Ref<Text> characterName;
  Ref<ScriptRead> talk;
  Ref<SceneObject> talkArrow;
  Ref<SceneObject> talkButton;
  // "Character01" and on.
  std::vector<Ref<SceneObject>> characters;
  // Seconds for a letter, and of an empty line.
  float characterInterval = 0.1f;
  float lineInterval = 0.3f;
  FIELDS_OF(BasePopup, Scene1, Scene2, Scene3, opening01Anim, opening02Anim, textAnim, fadeAnim,
            fadeIn_Out, skipButton, narration, narrationArrow, narrationButton, characterName, talk,
            talkArrow, talkButton, characters, characterInterval, lineInterval)
  METHODS_OF(BasePopup, OnClickNarration, OnClickTalk)

  BasePopup& _Show() override;
  BasePopup& _Hide() override;
  void OnClickClose() override { Raise(PopupEventType::Close); }
  // Where it is, once more.
  void Play();
  void Stop();

 private:
  // None after the last step.
  RowPtr<DB_DataOpening> data() const;
  void Next();
  void End();
  void SetScene(const std::string& scene);

  void PlayEffect(const DB_DataOpening& row);
  void PlayAnimation(const DB_DataOpening& row);
  void PlayCharacter(const DB_DataOpening& row, const std::string& trigger);
  void Pause(float seconds);
  void PlayText(const DB_DataOpening& row);
  void PlayDialog(const DB_DataOpening& row);

  // The line is written, and the next step waits for a tap on that area.
  void WaitForTap(const Ref<SceneObject>& arrow);
  void OnTap(const Ref<ScriptRead>& read, const Ref<SceneObject>& area);
  void OnClickNarration() { OnTap(narration, narrationButton); }
  void OnClickTalk() { OnTap(talk, talkButton); }

  Tween sequence;
  int step = 1;
  // A line is being written; all of it was asked for.
  bool isPlay = false;
  bool isFast = false;
};

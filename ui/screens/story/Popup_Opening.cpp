#include "ui/screens/story/Popup_Opening.h"

#include <map>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/fronts/PopupConnector.h"
#include "game/text/StringUtil.h"
#include "tables/story/DB_DataOpening.h"
#include "ui/kit/motion/AnimPlayer.h"
#include "ui/kit/text/ScriptRead.h"

COMPONENT(Popup_Opening)

using Tandrel::StringUtil;

namespace {

constexpr float screenDelay = 0.8f;  // seconds

}  // namespace

RowPtr<DB_DataOpening> Popup_Opening::data() const {
  return DB_DataOpening::FindEntity([this](const auto& row) { return row.order() == step; });
}

// --- From its first step to its last ---

BasePopup& Popup_Opening::_Show() {
  Stop();
  isPlay = isFast = false;
  step = 1;
  for (const auto& hidden : {fadeIn_Out, skipButton, narrationButton, talkButton})
    hidden->SetActive(false);
  for (const auto& figure : characters) figure->SetActive(false);
  textAnim->Owner().SetActive(false);
  PopupConnector::SetCurrency(false);
  Play();
  return BasePopup::_Show();
}

void Popup_Opening::Play() {
  const auto row = data();
  // A story that breaks off is over: a new player must not be kept in it.
  if (!row) return End();
  SetScene(row->scene());
  switch (row->openingType()) {
    case OpeningType::Effect:
      return PlayEffect(*row);
    case OpeningType::Text:
      return PlayText(*row);
    case OpeningType::Dialog:
      return PlayDialog(*row);
    default:
      return Next();
  }
}

void Popup_Opening::Next() {
  ++step;
  Play();
}

void Popup_Opening::End() {
  Raise(PopupEventType::SaveData);
  Hide();
}

BasePopup& Popup_Opening::_Hide() {
  Stop();
  Raise(PopupEventType::Close);
  return BasePopup::_Hide();
}

void Popup_Opening::Stop() {
  sequence.Kill();
  narration->Stop();
  talk->Stop();
}

void Popup_Opening::SetScene(const std::string& scene) {
  Scene1->SetActive(scene == "Scene1");
  Scene2->SetActive(scene == "Scene2");
  Scene3->SetActive(scene == "Scene3");
}

// --- Pictures ---

void Popup_Opening::PlayEffect(const DB_DataOpening& row) {
  const std::string& effect = row.openingTypeName();
  if (effect == "FadeIn") {
    // From the dark into the game.
    SetScene("");
    textAnim->Owner().SetActive(false);
    fadeAnim->PlayTrigger("fade_in", {this, &Popup_Opening::End});
  } else if (effect == "FadeOut") {
    fadeIn_Out->SetActive(true);
    skipButton->SetActive(false);
    fadeAnim->PlayTrigger("fade_out", {this, &Popup_Opening::Next});
  } else if (effect == "Empty") {
    isFast ? Next() : Pause(lineInterval);
  } else if (effect == "ScreenDelay") {
    skipButton->SetActive(false);
    narrationArrow->SetActive(false);
    Pause(screenDelay);
  } else {
    if (effect == "Opening02") textAnim->Owner().SetActive(false);
    if (effect == "Chracter") textAnim->Owner().SetActive(true);
    PlayAnimation(row);
  }
}

void Popup_Opening::Pause(float seconds) {
  sequence = Tween::Call(seconds, {this, &Popup_Opening::Next}).RealTime();
}

void Popup_Opening::PlayAnimation(const DB_DataOpening& row) {
  static const std::map<std::string, std::string, std::less<>> entrances = {
      {"Character1", "character1"},
      {"Character2", "character2"},
      {"Character3", "character3"},
      {"Change", "change"}};
  const std::string& animation = row.animation();
  if (animation == "Opening01") {
    opening01Anim->Delay("opening1", {this, &Popup_Opening::Next});
  } else if (animation == "Opening02") {
    opening02Anim->Delay("opening2", {this, &Popup_Opening::Next});
  } else if (const auto entrance = entrances.find(animation); entrance != entrances.end()) {
    PlayCharacter(row, entrance->second);
  } else {
    Next();
  }
}

void Popup_Opening::PlayCharacter(const DB_DataOpening& row, const std::string& trigger) {
  for (size_t i = 0; i < characters.size(); ++i)
    characters[i]->SetActive(row.spine() == Format("Character0{0}", i + 1));
  characterName->SetText(StringUtil::GetString(row.characterName()));
  talk->Set();
  talkArrow->SetActive(false);
  textAnim->PlayTrigger(trigger, {this, &Popup_Opening::Next});
}

// --- Words ---

void Popup_Opening::PlayText(const DB_DataOpening& row) {
  const std::string line = StringUtil::ToLocalString(row.textLocalizaitonKey());
  const std::string& part = row.openingTypeName();
  if (part == "Start") {
    skipButton->SetActive(true);
    narrationArrow->SetActive(false);
    narrationButton->SetActive(true);
    isPlay = true;
    isFast = false;
    narration->Set().SetInterval(characterInterval).SetComplete({this, &Popup_Opening::Next});
    narration->StartRead(line);
  } else {
    if (part == "End")
      narration->SetComplete({this, [](auto& story) { story.WaitForTap(story.narrationArrow); }});
    narration->AddRead(line);
  }
}

void Popup_Opening::PlayDialog(const DB_DataOpening& row) {
  characterName->SetText(StringUtil::GetString(row.characterName()));
  talkArrow->SetActive(false);
  talkButton->SetActive(true);
  isPlay = true;
  isFast = false;
  talk->Set().SetInterval(characterInterval).SetComplete({this, [](auto& story) {
                                                            story.WaitForTap(story.talkArrow);
                                                          }});
  talk->StartRead(StringUtil::ToLocalString(row.textLocalizaitonKey()));
}

void Popup_Opening::WaitForTap(const Ref<SceneObject>& arrow) {
  ++step;
  isPlay = false;
  arrow->SetActive(true);
}

void Popup_Opening::OnTap(const Ref<ScriptRead>& read, const Ref<SceneObject>& area) {
  if (isPlay) {
    isFast = true;
    read->SetFast(true);
  } else {
    area->SetActive(false);
    Play();
  }
}

#include "ui/screens/story/Popup_CharacterDialogue.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "game/settings/GameSetting.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "ui/kit/motion/AnimPlayer.h"
#include "ui/kit/text/ScriptRead.h"

COMPONENT(Popup_CharacterDialogue)

using Tandrel::StringUtil;

namespace {

// The later ones are larger and enter in another way.
constexpr size_t smallFigures = 8;
// Above the cards of battle buffs.
constexpr float aboveCards = 560;
// In seconds, once all is said.
constexpr double patience = 5;

// Whoever lets his battles go on by themselves may not be there to tap.
bool IsNobodyAwaited() {
  return Tandrel::GameManager::isBattleScene() &&
         Tandrel::GameManager::Instance().gameSetting->isNormalBattleAuto;
}

bool Say(const Tandrel::DialogueBegins& dialogue) {
  const auto popup = PopupConnector::Show<Popup_CharacterDialogue>();
  if (!popup) return false;
  PopupConnector::SetCurrency(false);
  popup->Set(dialogue.line).WhenHidden(dialogue.onComplete);
  return true;
}

}  // namespace

ANSWERS(Tandrel::DialogueBegins, Say)

BasePopup& Popup_CharacterDialogue::_Show() {
  state = eState::None;
  goOn.Kill();
  onEvent = nullptr;
  return BasePopup::_Show();
}

Popup_CharacterDialogue& Popup_CharacterDialogue::Set(const RowPtr<DB_QuestIndicator>& value) {
  data = value;
  bool isLarge = false;
  for (size_t i = 0; i < characters.size(); ++i) {
    const bool isSpeaker =
        data->character() == Format(i < 9 ? "Character0{0}" : "Character{0}", i + 1);
    characters[i]->SetActive(isSpeaker);
    isLarge |= isSpeaker && i >= smallFigures;
  }
  Box& place = Box::Of(*stage);
  place.y = data->indicatorTarget() == IndicatorType::Btn_BuffCard ? aboveCards : 0;
  place.Changed();
  nameLabel->SetText(StringUtil::Local(data->characterName()));
  talk->Set();
  talkArrow->SetActive(false);
  state = eState::Character;
  anim->PlayTrigger(isLarge ? "character2" : "character1",
                    {this, &Popup_CharacterDialogue::PlayDialog});
  return *this;
}

void Popup_CharacterDialogue::PlayDialog() {
  state = eState::Talk;
  talk->Set().SetInterval(characterInterval).SetComplete({this, &Popup_CharacterDialogue::OnSaid});
  talk->StartRead(StringUtil::Local(data->textLocalizaitonKey()));
}

void Popup_CharacterDialogue::OnSaid() {
  state = eState::Idle;
  talkArrow->SetActive(true);
  if (IsNobodyAwaited())
    goOn = Tween::Call(patience, {this, [](auto& popup) { popup.Hide(); }}).RealTime();
}

BasePopup& Popup_CharacterDialogue::_Hide() {
  return state == eState::Idle ? BasePopup::_Hide() : *this;
}

void Popup_CharacterDialogue::OnClick() {
  if (state == eState::Talk) talk->SetFast(true);
  Hide();
}

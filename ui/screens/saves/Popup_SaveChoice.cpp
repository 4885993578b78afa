#include "ui/screens/saves/Popup_SaveChoice.h"

#include <algorithm>
#include <array>
#include <cstdio>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/text/Text.h"
#include "game/fronts/PopupConnector.h"
#include "game/save/SerializedUserInfo.h"
#include "game/server/UnsentSave.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"

COMPONENT(Popup_SaveChoice)
COMPONENT(UI_SavedGame)

namespace {

bool AskWhichSave(const SavesDiffer& saves) {
  const auto popup = PopupConnector::Show<Popup_SaveChoice>();
  if (popup) popup->Set(saves);
  return static_cast<bool>(popup);
}

std::string ClockText(Date date) {
  const Date local = date.At(DateTimeUtil::localNow().OffsetMinutes());
  std::array<char, 32> text{};
  std::snprintf(text.data(), text.size(), "%d-%02d-%02d %02d:%02d", local.Year(), local.Month(),
                local.Day(), local.Hour(), local.Minute());
  return text.data();
}

}  // namespace

ANSWERS(SavesDiffer, AskWhichSave)

void UI_SavedGame::Show(const JsonValue& save) {
  SerializedUserInfo player;
  try {
    ReadJson(save, player);
  } catch (const JsonError& error) {
    Log::Error("a save to choose from cannot be read: " + std::string(error.what()));
  }
  // Not every save tells when it was made, but every battle does.
  int64_t last = player.core.lastSaveDate, highest = 1;
  for (const SerializedStage& road : player.stage.stages) {
    last = std::max(last, road.lastPlayDate);
    if (road.identifier == "Normal") highest = std::max(highest, road.highestStage);
  }
  const int64_t shown = std::min(highest, StageModel::GetLastStageLevel());
  stage->SetText(Tandrel::StringUtil::GetString("Chapter") + " " +
                 StageModel::GetStageTitle(shown).second);
  gold->SetText(Tandrel::NumberDisplay::Divided(player.currency.gold.amount));
  const auto& currencies = player.currency.currencies;
  const auto owned = std::ranges::find(currencies, "Ruby", &SerializedLong::identifier);
  rubies->SetText(Tandrel::NumberDisplay::Divided(owned == currencies.end() ? 0 : owned->value));
  date->SetText(ClockText(DateTimeUtil::ToDateTime(last)));
}

void Popup_SaveChoice::Set(const SavesDiffer& saves) {
  here->Show(saves.here);
  there->Show(saves.there);
  onChoice = saves.onChoice;
}

void Popup_SaveChoice::Choose(bool isHere) {
  BasePopup::_Hide();
  onChoice(isHere);
}

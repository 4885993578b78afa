#include "game/save/ToldOnce.h"

#include "engine/system/Preferences.h"
#include "framework/saved/UserInfoDateTimeOffset.h"
#include "game/save/parts/SavedMain.h"

namespace {

std::string KeyOf(std::string_view topic) { return "Told " + std::string(topic); }

// When he began tells players apart.
std::string Player() { return std::to_string(SavedMain::Instance().regDate->dateTicks); }

}  // namespace

bool ToldOnce::Has(std::string_view topic) {
  return Preferences::GetText(KeyOf(topic)) == Player();
}

void ToldOnce::Add(std::string_view topic) { Preferences::SetText(KeyOf(topic), Player()); }

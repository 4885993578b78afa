#pragma once

#include <string>

#include "server/database/Database.h"

// What operators have set, empty where they have not.
//
//   emergency        "on" ends the game for all
//   notice           {"ko": ..., "en": ..., "ja": ..., "quits": false}
//   minimum_version  older games are sent to the store
//   configuration    what the game reads as its remote configuration, {"cdn_version": "1.0.1"}
std::string SettingOf(Database& database, std::string_view name);
void ChangeSetting(Database& database, std::string_view name, std::string_view content);

#pragma once

#include <string>
#include <string_view>

#include "framework/saved/RecordPtr.h"

class ColleagueInfo;
class StatusConnector;
class UserInfoModel;

// The allies that players collect. One of them fights beside the hero.
class ColleagueModel {
 public:
  // The one that fights, or an empty text.
  static const std::string& nowColleague();
  // None when the player does not have that one.
  static RecordPtr<ColleagueInfo> GetInfo(std::string_view identifier);

  // False, and nothing changed, when the player has it already.
  static bool AddNewColleague(std::string_view identifier);
  // Whether the game has come far enough for it.
  static bool IsValidItem(std::string_view identifier);

  // Pushes all that they give to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};

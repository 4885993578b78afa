#include "progression/allies/ColleagueModel.h"

#include "engine/core/Log.h"
#include "game/items/InventorySystemSO.h"
#include "progression/allies/ColleagueInfo.h"

const std::string& ColleagueModel::nowColleague() {
  return InventorySystemSO::Instance()->nowColleague;
}

RecordPtr<ColleagueInfo> ColleagueModel::GetInfo(std::string_view identifier) {
  for (const auto& colleague : InventorySystemSO::Instance()->colleagues)
    if (colleague->identifier() == identifier) return colleague;
  return nullptr;
}

bool ColleagueModel::AddNewColleague(std::string_view) {
  NotBuiltYet("ColleagueModel::AddNewColleague");
  return false;
}

bool ColleagueModel::IsValidItem(std::string_view) {
  NotBuiltYet("ColleagueModel::IsValidItem");
  return true;
}

void ColleagueModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("ColleagueModel::SetStatus");
}

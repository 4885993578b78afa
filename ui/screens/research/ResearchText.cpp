#include "ui/screens/research/ResearchText.h"

#include "framework/text/NumberDisplay.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/records/UserInfoResearch.h"
#include "game/stats/StatusConnector.h"
#include "progression/growth/ResearchModel.h"

std::string ResearchText::Value(const std::string& research, int64_t level) {
  return Tandrel::NumberDisplay::GetString(
      ResearchModel::GetValue(research, level),
      StatusConnector::GetStatusDisplayType(ResearchModel::GetStatus(research)));
}

Duration ResearchText::TimeLeft(const std::string& research) {
  const auto record = ResearchModel::GetResearch(research);
  if (!record) return {};
  return DateTimeUtil::ToDateTime(record->updateDate) - DateTimeUtil::Now();
}

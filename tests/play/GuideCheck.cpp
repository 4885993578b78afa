#include "tests/play/GuideCheck.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/system/Random.h"
#include "engine/system/Storage.h"
#include "framework/saved/UserInfoString.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/UserInfoModel.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tests/play/Follower.h"
#include "tests/play/Player.h"

using Tandrel::QuestSystemSO;

namespace {

constexpr const char* saveFile = "/userInfo.json";
constexpr double firstVisit = 20;  // minutes

// What there is to save until now.
std::string SaveAs(const std::string& name) {
  UserInfoModel::Instance().userName->Set(name, "");
  UserInfoModel::Instance().SaveAll();
  std::string text;
  while (text.find(name) == std::string::npos)
    text = ReadFile(StorageFolder() + saveFile).value_or("");
  return text;
}

}  // namespace

void GuideCheck::Empty(const std::string& save) const {
  std::filesystem::remove_all(folder);
  std::filesystem::create_directories(folder);
  setenv("VELDAN_STORAGE", folder.c_str(), 1);
  if (!save.empty()) ReplaceFile(folder + saveFile, save);
}

std::vector<GuideCheck::Start> GuideCheck::PlayQuests(size_t count, uint64_t seed) const {
  Empty("");
  std::vector<Start> starts;
  Player player(seed);
  const auto keep = [&] {
    const int quest = QuestSystemSO::Instance()->mainQuestOrder;
    if (quest == QuestSystemSO::noMoreQuests || (!starts.empty() && quest <= starts.back().quest))
      return;
    starts.push_back({DateTimeUtil::Now(), SaveAs("Quest" + std::to_string(quest)), quest});
  };
  keep();
  QuestSystemSO::Instance()->onMainQuestValueChanged += keep;
  player.Visit(firstVisit);
  for (int day = 1; starts.size() < count && !Player::HasFinished(); ++day) player.PlayDay(day);
  starts.resize(std::min(count, starts.size()));
  return starts;
}

std::string GuideCheck::Follow(const Start& start, double seconds, bool isOneQuest,
                               uint64_t seed) const {
  Empty(start.save);
  const LogCapture log;
  Driver game;
  DateTimeUtil::SetServerTime(start.now);
  Random::Seed(seed);
  Scenes::Load("FieldTest");
  game.Run(0.5);
  const int quest = QuestSystemSO::Instance()->mainQuestOrder;
  const auto isDone = [&] {
    const int now = QuestSystemSO::Instance()->mainQuestOrder;
    return now == QuestSystemSO::noMoreQuests || (isOneQuest && now != quest);
  };
  std::string fault = Follower(game, isAloud).Follow(isDone, seconds);
  for (const auto& line : log.Lines())
    if (line.level == LogLevel::Error) fault += "\n  logged: " + line.text;
  return fault;
}

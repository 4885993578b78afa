#include "tests/play/GuideCheck.h"

#include <cstdlib>
#include <thread>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/system/Random.h"
#include "engine/system/Storage.h"
#include "framework/saved/UserInfoString.h"
#include "framework/time/DateTimeUtil.h"
#include "game/save/UserInfoModel.h"
#include "services/quests/QuestSystemSO.h"
#include "tests/play/Follower.h"
#include "tests/play/Player.h"

using Tandrel::QuestSystemSO;

namespace {

void MoveTo(const std::filesystem::path& storage) {
  std::filesystem::remove_all(storage);
  std::filesystem::create_directories(storage);
  setenv("VELDAN_STORAGE", storage.c_str(), 1);
}

// All that there was to save until now is on the disk.
void SaveNow(const std::string& name) {
  UserInfoModel::Instance().userName->Set(name, "");
  UserInfoModel::Instance().SaveAll();
  while (ReadFile(StorageFolder() + "/userInfo.json").value_or("").find(name) == std::string::npos)
    std::this_thread::yield();
}

}  // namespace

std::vector<GuideCheck::Start> GuideCheck::PlayQuests(int days, uint64_t seed) {
  MoveTo(folder / "played");
  std::vector<Start> starts;
  Player player(seed);
  const auto keep = [&] {
    const int quest = QuestSystemSO::Instance()->mainQuestOrder;
    if (quest == QuestSystemSO::noMoreQuests || (!starts.empty() && quest <= starts.back().quest))
      return;
    const std::string name = "Quest" + std::to_string(quest);
    SaveNow(name);
    starts.push_back({quest, DateTimeUtil::Now(), folder / name});
    std::filesystem::copy(StorageFolder(), folder / name);
  };
  keep();
  QuestSystemSO::Instance()->onMainQuestValueChanged += keep;
  for (int day = 1; day <= days && !Player::HasFinished(); ++day) player.PlayDay(day);
  return starts;
}

std::string GuideCheck::Follow(const Start& start, double seconds, bool isOneQuest) {
  const std::filesystem::path storage = folder / "followed";
  MoveTo(storage);
  if (!start.files.empty())
    std::filesystem::copy(start.files, storage, std::filesystem::copy_options::recursive);
  const LogCapture log;
  Driver game;
  DateTimeUtil::SetServerTime(start.now);
  Random::Seed(1);
  Scenes::Load("FieldTest");
  game.Run(0.5);
  const int quest = QuestSystemSO::Instance()->mainQuestOrder;
  std::string fault =
      Follower(game, isAloud)
          .Follow([&] { return isOneQuest && QuestSystemSO::Instance()->mainQuestOrder != quest; },
                  seconds);
  for (const auto& line : log.Lines())
    if (line.level == LogLevel::Error) fault += "\n  logged: " + line.text;
  return fault;
}

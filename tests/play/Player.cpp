#include "tests/play/Player.h"

#include <cstdio>

#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/SweepModel.h"
#include "battle/dungeons/WorldBossModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Scenes.h"
#include "engine/system/Random.h"
#include "framework/time/DateTimeUtil.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"
#include "game/save/records/WorldBossInfo.h"
#include "game/scenes/SceneLoader.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "liveops/events/GameEventSystem.h"
#include "liveops/quests/QuestSystemSO.h"
#include "liveops/store/StoreModel.h"
#include "progression/hero/TierModel.h"
#include "server/PlaceLetter.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/hero/DB_UserTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/stages/DB_Stage.h"
#include "tests/TryTap.h"
#include "tests/play/Errands.h"
#include "ui/kit/popup/BasePopup.h"
#include "ui/screens/results/Popup_DungeonFailed.h"
#include "ui/screens/results/Popup_NormalStageSuccess.h"
#include "ui/screens/results/Popup_WorldBossResult.h"

namespace {

// Nobody sees them, so that frames may be as long as on a slow phone.
constexpr double frame = 1.0 / 30;
// What a player needs to go through his things at home.
constexpr double errandSeconds = 20;
// So much stronger he tries a lost stage again, and so much a lost dungeon, whose levels lie
// further apart.
constexpr double stronger = 1.15, muchStronger = 2;
constexpr double longestBattle = 300;
// So often he loses before he leaves, and so often he wins before he goes home to spend it.
constexpr int patience = 3;
constexpr int winsInARow = 4;
// What a month's pocket money buys, as long as it lasts: nothing else that was tried brought him
// further.
constexpr const char* shoppingList[] = {"special_adremove", "start_pack", "ruby_4", "ruby_2"};

double Power() { return StatusConnector::GetBattlePower().ToDouble(); }

// How a battle has ended.
bool IsTold() {
  const auto popup = PopupConnector::GetNowPopup();
  return popup.As<Popup_NormalStageSuccess>() || popup.As<Popup_DungeonFailed>() ||
         popup.As<Popup_WorldBossResult>();
}

std::string StageText(int64_t level) { return StageModel::GetStageTitle(level).second; }

std::string Span(double seconds) {
  char text[32];
  if (seconds < 3600)
    std::snprintf(text, sizeof text, "%.0f min", seconds / 60);
  else
    std::snprintf(text, sizeof text, "%.1f h", seconds / 3600);
  return text;
}

}  // namespace

Player::Player(uint64_t seed, bool isAloud, Date start) : diary(isAloud) {
  DateTimeUtil::SetServerTime(start);
  Random::Seed(seed);
  Scenes::Load("FieldTest");
  Run(0.5);
  diary.Begin();
}

bool Player::HasFinished() { return StageModel::IsLastStageLevel(); }

// --- Time ---

void Player::Run(double seconds) {
  for (double passed = 0; passed < seconds - frame / 2; passed += frame) game.Frame(frame);
  diary.played += seconds;
}

template <class Condition>
bool Player::RunUntil(const Condition& condition, double atMost) {
  for (double passed = 0; !condition(); passed += frame) {
    if (passed >= atMost) return false;
    game.Frame(frame);
    diary.played += frame;
  }
  return true;
}

void Player::Leave(double hours) { game.Frame(hours * 3600); }

void Player::PlayDay(int number) {
  const double morning = (number - 1) * 24.0;
  const auto leaveUntil = [&](double hour) {
    const double now = diary.Seconds() / 3600;
    if (morning + hour > now) Leave(morning + hour - now);
  };
  leaveUntil(0);
  Visit(number == 1 ? 75 : 20);
  leaveUntil(5);
  Visit(20);
  leaveUntil(12);
  Visit(30);
  diary.EndDay();
}

// --- The store ---

void Player::SpendPocketMoney() {
  GoHome();
  // He is greeted first.
  Run(10);
  PopupConnector::HideAll();
  std::string bought;
  for (const std::string product : shoppingList)
    while (Buy(product))
      bought += (bought.empty() ? "buys " : ", ") + StoreModel::GetLocalText(product) + " for " +
                StoreModel::GetPriceText(product);
  diary.Note(bought);
}

bool Player::Buy(const std::string& product) {
  if (!StoreModel::CanPurchase(product) || !StoreModel::Purchase(product, {})) return false;
  const int before = StoreModel::GetPurchaseCount(product);
  Run(0.5);
  game.Tap("Popup_Payment/buy");
  // What it has brought is shown to him.
  Run(1);
  PopupConnector::HideAll();
  return StoreModel::GetPurchaseCount(product) > before;
}

// --- A visit ---

void Player::Visit(double minutes) {
  end = diary.Seconds() + minutes * 60;
  int losses = 0;
  // He plays without a server, which would tell of them.
  Tandrel::GameManager::Instance().gameEventSystem->FollowCalendar();
  Run(1);
  for (bool isFirst = true; diary.Seconds() < end && !HasFinished(); isFirst = false) {
    GoHome();
    const bool isStronger = Errands::RunAll();
    if (isFirst && !isStronger) diary.Note("there is nothing to do at home");
    PopupConnector::HideAll();
    if (isStronger) Run(errandSeconds);
    diary.LookAround();
    VisitDungeons();
    // Whoever comes back tries his luck; whoever has just lost looks first what he has gained.
    if (losses > 0 && (losses >= patience || !HasGrown(DungeonType::Normal, stronger))) break;
    if (FightOn())
      losses = 0;
    else
      ++losses;
  }
  GoHome();
}

void Player::GoHome() {
  const auto isHome = [] {
    return Scenes::Current() == "FieldTest" && !SceneLoader::Instance().isSceneLoading;
  };
  if (!isHome()) SceneLoader::LoadScene(SceneType::FieldTest);
  if (!RunUntil(isHome, 10)) throw std::runtime_error("there is no way home");
}

bool Player::Fight(DungeonType type, int64_t level) {
  if (level != 0 && !StageModel::GoDungeon(type, level)) return false;
  RunUntil([] { return !IsTold(); }, 5);
  if (const auto battle = Tandrel::GameManager::Instance().nowBattle) battle->SetAutoBuff(true);
  for (double passed = 0; !RunUntil(IsTold, 1); ++passed) {
    if (passed > longestBattle)
      throw std::runtime_error("a battle does not end: " + EnumName(type) + " " +
                               std::to_string(DungeonModel::GetHighestStage(type) + 1));
    // What he is told and shown on the way, and the buffs of his first battle.
    for (const char* lesson :
         {"Popup_CharacterDialogue/screen", "Popup_AttributeInfo/close", "card1"})
      if (TryTap(game, lesson)) break;
    if (game.IsShown("attributeIndi")) TryTap(game, "attribute");
  }
  const bool isWon =
      static_cast<bool>(PopupConnector::GetNowPopup().As<Popup_NormalStageSuccess>());
  // Nobody can beat the world boss.
  if (type != DungeonType::WorldBoss) diary.CountFight(isWon, type == DungeonType::Normal);
  if (isWon)
    lostWith.erase(type);
  else
    lostWith[type] = Power();
  return isWon;
}

bool Player::FightOn() {
  const auto& quests = *Tandrel::QuestSystemSO::Instance();
  int wins = 0;
  for (int64_t level = -1; diary.Seconds() < end; level = 0) {
    const int64_t stage = StageModel::GetNextStageLevel();
    if (!Fight(DungeonType::Normal, level)) {
      if (wall != stage) wallSince = diary.Seconds();
      wall = stage;
      return false;
    }
    if (wall == stage && diary.Seconds() - wallSince > 1800)
      diary.Note("wall: " + StageText(stage) + " held him up for " +
                 Span(diary.Seconds() - wallSince));
    diary.LookAround();
    // Something is to be had at home, or he has money to spend.
    if (HasFinished() || quests.IsCompleteMainQuest() || ++wins == winsInARow) return true;
    if (!TapNext()) return true;
  }
  return true;
}

bool Player::TapNext() {
  RunUntil([this] { return game.IsShown("btnClose"); }, 5);
  if (!game.IsShown("btnNextStage")) return false;
  // The rewards have to come first.
  for (int tries = 0; tries < 20; ++tries) {
    Run(0.5);
    if (TryTap(game, "btnNextStage") && !IsTold()) return true;
  }
  return false;
}

// --- Dungeons ---

bool Player::HasLevelToTry(DungeonType type) const {
  const bool takesTicket = DungeonModel::GetTicketType(type) != CurrencyType::NONE;
  if (!DungeonModel::IsOpen(type) || (takesTicket && !DungeonModel::IsAvailable(type)))
    return false;
  const int64_t next = DungeonModel::GetHighestStage(type) + 1;
  if (next > DungeonModel::GetLastValidStageLevel(type)) return false;
  if (type == DungeonType::Tier) {
    const auto tier = TierModel::Get("Tier" + std::to_string(next));
    if (!tier || tier->worldTreeLevel() > UserInfoModel::Instance().worldTree->value) return false;
  }
  return HasGrown(type, muchStronger);
}

bool Player::HasGrown(DungeonType type, double factor) const {
  const auto lost = lostWith.find(type);
  return lost == lostWith.end() || Power() > lost->second * factor;
}

void Player::TakePrizes(int64_t today) {
  const double best = DungeonModel::GetMyWorldBossInfo().damageScore;
  const int place = 1 + WorldBossModel::CountAlliesAhead(best);
  diary.Note("deals " + Tandrel::NumberDisplay::Divided(best) + " to the world boss, place " +
             std::to_string(place));
  const auto take = [&](const char* letter) {
    for (const auto& [item, amount] : WorldBossModel::RewardOf(letter, place))
      InventoryModel::AddInventoryItem(item, amount, "Mail");
  };
  take(PlaceLetter::day);
  if (today % 7 == 0) take(PlaceLetter::week);
}

void Player::VisitDungeons() {
  for (const auto& dungeon : DungeonModel::GetList()) {
    const DungeonType type = dungeon->type();
    if (type == DungeonType::WorldBoss) continue;
    while (diary.Seconds() < end && HasLevelToTry(type)) {
      Fight(type, -1);
      GoHome();
    }
  }
  StageModel::Rewards swept;
  SweepModel::SweepDungeonAll(swept);
  if (const int64_t today = DateTimeUtil::ktcNow().DayNumber();
      today != bossDay && DungeonModel::IsOpen(DungeonType::WorldBoss)) {
    bossDay = today;
    Fight(DungeonType::WorldBoss, 1);
    GoHome();
    TakePrizes(today);
  }
}

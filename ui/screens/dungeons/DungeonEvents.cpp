// What the player does on the page of the dungeons and in their popups.
#include "battle/dungeons/DungeonModel.h"
#include "battle/dungeons/SweepModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/root/GameManager.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/StringUtil.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/items/ShortcutType.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/standard/Popup_Reward.h"
#include "ui/screens/dungeons/DungeonText.h"
#include "ui/screens/dungeons/Popup_Dungeon.h"
#include "ui/screens/dungeons/Popup_Dungeon_Ranking.h"
#include "ui/screens/dungeons/Popup_Sweep.h"
#include "ui/screens/dungeons/Popup_SweepAll.h"
#include "ui/screens/help/Popup_Help.h"

namespace {

constexpr int adventurePage = 3;

Ref<Popup_Reward> ShowEarned(const StageModel::Rewards& earned) {
  const auto popup = PopupConnector::Show<Popup_Reward>();
  if (popup)
    popup->SetInfo(Tandrel::StringUtil::GetString("reward_result_popup_title"), earned, {});
  return popup;
}

// --- Into a fight, and back to this page ---

void Go(DungeonType type, int64_t level) {
  if (StageModel::GoDungeon(type, level))
    Tandrel::GameManager::Instance().afterBattleSceneEvent = [] {
      BottomConnector::ComeBack(adventurePage);
    };
}

void Enter(DungeonType type, int64_t level) {
  if (type == DungeonType::InfiniteTower) {
    if (DungeonModel::IsLastStageLevelInfiniteTower())
      return ToastMessageConnector::Tell("dungeon_desc_infinity_end");
    if (SceneLoader::IsBattle()) return ToastMessageConnector::Tell("toast_tower_play_prohibit");
  } else if (!DungeonModel::IsAvailable(type)) {
    return ToastMessageConnector::Tell("toast_lack_dungeonticket");
  }
  if (!DungeonModel::IsValidLevel(type, level))
    return Log::Error(EnumName(type) + " has no level " + std::to_string(level));
  Go(type, level);
}

// --- Sweeps ---

const char* WhyNoSweep(DungeonType type) {
  if (DungeonModel::GetHighestStage(type) < 1) return "toast_sweep_not_won";
  if (DungeonModel::GetTicketCount(type) > 0) return "toast_sweep_last_ticket";
  return "toast_lack_dungeonticket";
}

void OpenSweep(DungeonType type) {
  if (!DungeonModel::IsSweepAvailable(type)) return ToastMessageConnector::Tell(WhyNoSweep(type));
  const auto popup = PopupConnector::Show<Popup_Sweep>();
  if (!popup) return;
  popup->Set(EnumName(type)).SetEvent([type](const PopupEventDataPtr& data, PopupEventType) {
    StageModel::Rewards earned;
    if (!SweepModel::SweepDungeon(type, data->num, false, earned)) return;
    ShowEarned(earned);
    BottomConnector::Refresh();
  });
}

void SweepAll(Popup_SweepAll& popup, const Callback<void()>& onChange) {
  StageModel::Rewards earned;
  if (!SweepModel::SweepDungeonAll(earned))
    return ToastMessageConnector::Tell(DungeonText::WhyNoSweepAll());
  onChange();
  if (const auto shown = ShowEarned(earned))
    shown->WhenHidden({&popup, [](Popup_SweepAll& self) {
                         // Who has seen it all need not close two popups.
                         if (!DungeonModel::IsSweepAllAvailable()) self.Hide();
                       }});
}

void DungeonSweepAll(const BottomMenuEvent& event) {
  if (const auto popup = PopupConnector::Show<Popup_SweepAll>())
    popup->SetEvent(
        {popup.Get(), [onChange = event.onChange](Popup_SweepAll& self, const auto&,
                                                  PopupEventType) { SweepAll(self, onChange); }});
}

// --- A ticket for an ad ---

void GetTicketForAd(DungeonType type, bool isInPopup, const Callback<void()>& onComplete) {
  if (SweepModel::IsTicketAdOffered(type))
    SweepModel::DungeonTicketAdBtn(type, onComplete, isInPopup);
}

void DungeonGetAdTicket(const BottomMenuEvent& event) {
  if (const auto type = EnumParse<DungeonType>(event.Value()))
    GetTicketForAd(*type, false, event.onChange);
}

// --- The popup of a dungeon ---

void OnDungeon(Popup_Dungeon& popup, const PopupEventDataPtr& data, PopupEventType event) {
  const auto type = data ? EnumParse<DungeonType>(data->identifier) : std::nullopt;
  switch (event) {
    case PopupEventType::Help:
      return Popup_Help::Open("Help_WorldBoss");
    case PopupEventType::DungeonSweepPopup:
      return OpenSweep(type.value());
    case PopupEventType::DungeonEnter:
      return Enter(type.value(), data->num);
    case PopupEventType::DungeonGetAdTicket:
      return GetTicketForAd(type.value(), true, {&popup, &Popup_Dungeon::_Refresh});
    case PopupEventType::WorldBossRanking:
      PopupConnector::Show<Popup_Dungeon_Ranking>();
      return;
    case PopupEventType::WorldBossEnter:
      return Go(DungeonType::WorldBoss, -1);
    case PopupEventType::FocusSpecialShop:
      return ShortcutModel::Move(ShortcutType::FocusSpecialShop);
    default:
      return;
  }
}

void DungeonEnter(const BottomMenuEvent& event) {
  if (const auto popup = PopupConnector::Show<Popup_Dungeon>())
    popup->Set(event.Value()).SetEvent({popup.Get(), OnDungeon});
}

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::DungeonEnter, DungeonEnter)
ANSWERS(BottomMenuEvent, BottomEventType::DungeonGetAdTicket, DungeonGetAdTicket)
ANSWERS(BottomMenuEvent, BottomEventType::DungeonSweepAll, DungeonSweepAll)

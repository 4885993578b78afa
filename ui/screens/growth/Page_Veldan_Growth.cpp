#include "ui/screens/growth/Page_Veldan_Growth.h"

#include <algorithm>
#include <array>
#include <memory>
#include <utility>

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/text/StringUtil.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/TrainingModel.h"
#include "tables/growth/DB_GrowthTier.h"
#include "ui/hud/BattlePower.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/text/ChangeText.h"
#include "ui/screens/growth/UI_GrowthGauge.h"
#include "ui/screens/growth/UI_GrowthItem.h"

COMPONENT(Page_Veldan_Growth)

using Tandrel::StringUtil;

namespace {

constexpr double flightTime = 0.3;  // seconds

std::array<std::string, 3> TrainingsOf(const DB_GrowthTier& tier) {
  return {tier.status1(), tier.status2(), tier.status3()};
}

void GrowthUp(const BottomMenuEvent& event) {
  const auto* wish = event.As<GrowthEventData>();
  if (!wish) return;
  const auto growth = GrowthModel::LevelUp(wish->identifier, wish->value);
  wish->onSelect(wish->identifier, growth.isGrown);
  for (const std::string& reached : growth.reached) wish->onSelect(reached, true);
  if (growth.isGrown) BattlePower::Show();
}

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::GrowthUp, GrowthUp)

BaseMenuPageVeldan& Page_Veldan_Growth::_Show() {
  Wardrobe::DressAsHero(*character);
  return PageOf::_Show();
}

BaseMenuPageVeldan& Page_Veldan_Growth::_Refresh() {
  // The old tier stays until it has been celebrated.
  if (isTierUp) return *this;
  tier = GrowthModel::GetNowData();
  const auto name = [](const DB_GrowthTier& row) {
    return StringUtil::GetString(row.titleLocalizationKey());
  };
  const bool isLast = tier->tier() == GrowthModel::lastTier();
  title->SetChange(name(*tier), isLast ? StringUtil::GetString("Training_Tier_Title_Final")
                                       : name(*GrowthModel::GetNextData()));
  prePoint = NowPoint();
  gauge->Set(tier, prePoint);
  ShowPoint();
  const auto trainings = TrainingsOf(*tier);
  for (size_t i = 0; i < items.size(); ++i)
    items[i]->Set(trainings[i]).SetEvent({this, &Page_Veldan_Growth::OnClickCard});
  return *this;
}

BaseMenuPageVeldan& Page_Veldan_Growth::_Hide() {
  isTierUp = false;
  gauge->Stop();
  flight.Kill();
  ball->SetActive(false);
  return PageOf::_Hide();
}

int64_t Page_Veldan_Growth::NowPoint() const {
  int64_t points = 0;
  for (const auto& training : TrainingsOf(*tier)) points += TrainingModel::GetLevel(training);
  return points;
}

void Page_Veldan_Growth::OnClickCard(const std::string& training, int count) {
  if (isTierUp) return;
  auto data = std::make_shared<GrowthEventData>();
  data->identifier = training;
  data->value = count;
  data->onSelect = {this, &Page_Veldan_Growth::OnSelect};
  Raise(BottomEventType::GrowthUp, data);
}

void Page_Veldan_Growth::OnSelect(const std::string& value, bool isSuccess) {
  if (value == "tierupComplete") return ShowNextTier();
  if (value == "tierup") {
    isTierUp = true;
    RunGauge();
  }
  const auto asked =
      std::ranges::find(items, value, [](const auto& one) { return one->identifer; });
  if (asked == items.end()) return;
  UI_GrowthItem& card = **asked;
  if (!isSuccess) return card.Refuse();
  card.Select();
  animLevelUp->SetTrigger("levelup");
  ThrowBall(card);
  RunGauge();
}

void Page_Veldan_Growth::ShowPoint() {
  const int64_t now = NowPoint();
  nowValue->SetText(std::to_string(tier->requirementView1() - tier->requirement1() + now));
  increaseValue->SetText(now > prePoint ? "+" + std::to_string(now - prePoint) : "");
}

void Page_Veldan_Growth::RunGauge() {
  ShowPoint();
  gauge->RunTo(NowPoint(), {this, &Page_Veldan_Growth::OnGaugeStands});
}

void Page_Veldan_Growth::OnGaugeStands() {
  prePoint = NowPoint();
  ShowPoint();
  if (!isTierUp) return;
  auto data = std::make_shared<GrowthEventData>();
  data->onSelect = {this, &Page_Veldan_Growth::OnSelect};
  Raise(BottomEventType::GrowthTierUP, data);
}

void Page_Veldan_Growth::ThrowBall(const UI_GrowthItem& from) {
  // A held card throws one after the other.
  if (flight.IsRunning()) return;
  ball->SetActive(true);
  ball->SetPosition(from.icon->Owner().Position());
  flight = Tween::Move(ball, gauge->Head(), flightTime);
  flight.RealTime().OnComplete({this, [](auto& self) { self.ball->SetActive(false); }});
}

void Page_Veldan_Growth::ShowNextTier() {
  // He may have left the page meanwhile.
  if (!std::exchange(isTierUp, false)) return;
  complete->Set(tier, NowPoint());
  _Refresh();
  animGauge->SetTrigger("show");
}

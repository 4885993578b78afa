#include "ui/screens/growth/UI_GrowthGauge.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "engine/ui/Image.h"
#include "progression/growth/GrowthModel.h"
#include "tables/growth/DB_GrowthTier.h"
#include "ui/screens/growth/UI_GrowthReward.h"

COMPONENT(UI_GrowthGauge)

namespace {

// In seconds.
constexpr double runningAhead = 0.15;
constexpr double following = 0.5;

int TierNumber(const DB_GrowthTier& tier) { return static_cast<int>(tier.tier()); }

}  // namespace

void UI_GrowthGauge::Set(RowPtr<DB_GrowthTier> shownTier, int64_t points) {
  Stop();
  tier = std::move(shownTier);
  const int64_t start = GrowthModel::GetStartPoint(TierNumber(*tier));
  first->SetText(std::to_string(start));
  last->SetText(std::to_string(start + GrowthModel::GetNecessaryPoint(TierNumber(*tier))));
  rewards[0]->Set(tier->reward1(), tier->requirementView1(), points >= tier->requirement1());
  rewards[1]->Set(tier->reward2(), tier->requirementView2(), points >= tier->requirement2());
  value = PlaceOf(points);
  ShowAhead(value);
  ShowWay(value);
}

void UI_GrowthGauge::RunTo(int64_t points, Callback<void()> onArrive) {
  const double goal = PlaceOf(points);
  ahead = Tween::Value(preSlide->fill, goal, runningAhead, {this, &UI_GrowthGauge::ShowAhead});
  ahead.RealTime();
  way = Tween::Value(value, goal, following, {this, &UI_GrowthGauge::ShowWay});
  way.RealTime().OnComplete(std::move(onArrive));
}

void UI_GrowthGauge::Stop() {
  ahead.Kill();
  way.Kill();
}

Vec3 UI_GrowthGauge::Head() const {
  const Rect bar = slider->Owner().Find<Box>()->Area();
  const Vec2 head =
      slider->Owner().Transform() * Vec2{bar.x + bar.width * slider->fill, bar.Center().y};
  return {head.x, head.y, 0};
}

double UI_GrowthGauge::PlaceOf(int64_t points) const {
  const std::array marks{int64_t{0}, tier->requirement1(), tier->requirement2(),
                         GrowthModel::GetNecessaryPoint(TierNumber(*tier))};
  const std::array places{startPoint, reward1Point, reward2Point, endPoint};
  const size_t next = points < marks[1] ? 1 : points < marks[2] ? 2 : 3;
  const double share = static_cast<double>(points - marks[next - 1]) /
                       static_cast<double>(marks[next] - marks[next - 1]);
  return places[next - 1] + (places[next] - places[next - 1]) * std::min(share, 1.0);
}

void UI_GrowthGauge::ShowAhead(double place) { preSlide->fill = static_cast<float>(place); }

void UI_GrowthGauge::ShowWay(double place) {
  const double before = std::exchange(value, place);
  slider->fill = static_cast<float>(place);
  const std::array marks{reward1Point, reward2Point};
  for (size_t i = 0; i < marks.size(); ++i)
    if (before < marks[i] && place >= marks[i]) rewards[i]->Get();
}

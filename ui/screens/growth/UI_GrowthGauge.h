#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/motion/Tween.h"
#include "tables/layer/RowPtr.h"

class DB_GrowthTier;
class Image;
class Text;
class UI_GrowthReward;

// The way through a tier of growth, with its two rewards. The way runs from mark to mark, however
// many points lie between them.
class UI_GrowthGauge : public Component {
 public:
  // Where it begins, where the marks stand and where it ends, as parts of the bar.
  float startPoint = 0;
  float reward1Point = 0.333f;
  float reward2Point = 0.667f;
  float endPoint = 1;
  // Runs ahead to where the bar follows.
  Ref<Image> preSlide;
  Ref<Image> slider;
  std::vector<Ref<UI_GrowthReward>> rewards;
  // On the scale that runs on through all tiers.
  Ref<Text> first;
  Ref<Text> last;
  FIELDS(startPoint, reward1Point, reward2Point, endPoint, preSlide, slider, rewards, first, last)

  // The tier as it stands with so many of its own points.
  void Set(RowPtr<DB_GrowthTier> shownTier, int64_t points);
  // From where it is now, also while it runs. It pays no heed to the game's speed.
  void RunTo(int64_t points, Callback<void()> onArrive);
  void Stop();
  // Where the way gone ends, in the world.
  Vec3 Head() const;

 private:
  double PlaceOf(int64_t points) const;
  void ShowAhead(double place);
  void ShowWay(double place);

  RowPtr<DB_GrowthTier> tier;
  double value = 0;
  Tween ahead;
  Tween way;
};

#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "tables/layer/RowPtr.h"
#include "ui/kit/pages/PageOf.h"

class Animator;
class ChangeText;
class DB_GrowthTier;
class Skeleton;
class Text;
class UI_GrowthGauge;
class UI_GrowthItem;

// The hero's growth: gold buys levels of the tier's three trainings, and all of them together lead
// to the next tier. The model goes on to that at once; the page keeps to the old one until the
// player has seen it full and celebrated.
class Page_Veldan_Growth : public PageOf<Page_Veldan_Growth, BaseMenuPageVeldan> {
 public:
  // The tier, and the one after it.
  Ref<ChangeText> title;
  // The hero as he is dressed.
  Ref<Skeleton> character;
  // Has the trigger "levelup".
  Ref<Animator> animLevelUp;
  // Has the trigger "show", for a new tier.
  Ref<Animator> animGauge;
  Ref<UI_GrowthGauge> gauge;
  // The tier just completed, on its way out.
  Ref<UI_GrowthGauge> complete;
  // Flies from a card to the gauge.
  Ref<SceneObject> ball;
  Ref<Text> nowValue;
  // What the hero has gained since the gauge last stood still.
  Ref<Text> increaseValue;
  std::vector<Ref<UI_GrowthItem>> items;
  FIELDS(title, character, animLevelUp, animGauge, gauge, complete, ball, nowValue, increaseValue,
         items)
  METHODS(OnClickInfo)

  BaseMenuPageVeldan& _Show() override;
  BaseMenuPageVeldan& _Refresh() override;
  BaseMenuPageVeldan& _Hide() override;

 private:
  int64_t NowPoint() const;
  void OnClickInfo() { Raise(BottomEventType::GrowthInfo); }
  void OnClickCard(const std::string& training, int count);
  // What has come of it: the training that was asked for, or what it led to.
  void OnSelect(const std::string& value, bool isSuccess);
  void ShowPoint();
  void ThrowBall(const UI_GrowthItem& from);
  void RunGauge();
  void OnGaugeStands();
  void ShowNextTier();

  // The one on the screen.
  RowPtr<DB_GrowthTier> tier;
  bool isTierUp = false;
  // Where the gauge last stood still.
  int64_t prePoint = 0;
  Tween flight;
};

#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Enum.h"
#include "engine/draw/Sprite.h"

class Image;
class Text;

ENUM(HpColor, Red = 0, Orange = 1, Yellow = 2, Green = 3, Blue = 4, Indigo = 5, Violet = 6)

// What the world boss has taken so far. Bar lies behind bar, each so many times as long as the one
// before and in the next colour, without an end.
class WorldBossGaugeBar : public Component {
 public:
  // By colour.
  std::vector<SpritePtr> sprites;
  // The bar that comes next, and the one that is being struck off.
  Ref<Image> imgBase;
  Ref<Image> imgGauge;
  // All of them show the total.
  std::vector<Ref<Text>> hpText;
  FIELDS(sprites, imgBase, imgGauge, hpText)

  int currentLevel = 0;
  double HpMin = 100;
  double HpMultiplier = 2;
  // What is left of the current bar.
  double HpNow = 0;

  // Begins anew. The first bar is used up from the start. Throws when the bars would not grow.
  void InitHp(double hpMin, double hpMultiplier);
  void TakeDamage(double damage);
  // The score. It counts the first bar too.
  double GetTotalDamage() const;

 private:
  double BarSize(int level) const;
  void InitHpImage();
  void ChangeHpColor();
  void UpdateHpImage();
  void ShowTotal(const std::string& total);
};

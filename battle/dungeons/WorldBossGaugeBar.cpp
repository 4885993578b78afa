#include "battle/dungeons/WorldBossGaugeBar.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/text/NumberDisplay.h"

COMPONENT(WorldBossGaugeBar)

void WorldBossGaugeBar::InitHp(double hpMin, double hpMultiplier) {
  if (!(hpMin > 0 && hpMultiplier > 1))
    throw std::invalid_argument("the world boss's bars must grow");
  currentLevel = 0;
  HpMin = hpMin;
  HpMultiplier = hpMultiplier;
  HpNow = 0;
  InitHpImage();
  ChangeHpColor();
}

void WorldBossGaugeBar::TakeDamage(double damage) {
  while (damage > 0) {
    if (HpNow > damage) {
      HpNow -= damage;
      break;
    }
    damage -= HpNow;
    HpNow = BarSize(++currentLevel);
    ChangeHpColor();
  }
  UpdateHpImage();
}

double WorldBossGaugeBar::BarSize(int level) const { return HpMin * std::pow(HpMultiplier, level); }

double WorldBossGaugeBar::GetTotalDamage() const {
  return BarSize(currentLevel + 1) - HpNow - HpMin;
}

// --- How it looks ---

void WorldBossGaugeBar::InitHpImage() {
  imgGauge->fill = 1;
  ShowTotal("0");
}

void WorldBossGaugeBar::ChangeHpColor() {
  const size_t colors = EnumMembers<HpColor>().size();
  imgBase->SetSprite(sprites.at((currentLevel + 1) % colors));
  imgGauge->SetSprite(sprites.at(currentLevel % colors));
}

void WorldBossGaugeBar::UpdateHpImage() {
  imgGauge->fill = static_cast<float>(std::clamp(HpNow / BarSize(currentLevel + 1), 0.0, 1.0));
  ShowTotal(Tandrel::NumberDisplay::Divided(GetTotalDamage()));
}

void WorldBossGaugeBar::ShowTotal(const std::string& total) {
  for (const auto& text : hpText) text->SetText(total);
}

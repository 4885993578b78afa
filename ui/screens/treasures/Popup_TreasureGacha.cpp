#include "ui/screens/treasures/Popup_TreasureGacha.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/core/SceneObject.h"
#include "game/fronts/PopupConnector.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"
#include "ui/screens/gacha/TileReveal.h"

COMPONENT(Popup_TreasureGacha)

namespace {

// These stop the reveal for a moment.
constexpr int grandCategory = 5;
// A finger that taps on and on does not close it before the last has been seen.
constexpr double holdTime = 0.5;  // seconds

bool ShowTreasures(const TreasuresDrawn& draw) {
  const auto popup = PopupConnector::Show<Popup_TreasureGacha>();
  if (popup) popup->StartGacha(draw.copies, draw.newTreasures);
  return static_cast<bool>(popup);
}

}  // namespace

ANSWERS(TreasuresDrawn, ShowTreasures)

Popup_TreasureGacha& Popup_TreasureGacha::StartGacha(const OrderedMap<int64_t>& results,
                                                     const std::vector<std::string>& newList) {
  std::vector<TileReveal::Tile> tiles;
  for (const auto& [treasure, copies] : results)
    tiles.push_back({treasure, std::to_string(copies),
                     std::ranges::find(newList, treasure) != newList.end(),
                     TreasureModel::Get(treasure)->grade() >= grandCategory});
  isPlay = true;
  button->SetActive(false);
  reveal->Play(std::move(tiles), {this, &Popup_TreasureGacha::OnRevealed});
  return *this;
}

void Popup_TreasureGacha::OnRevealed() {
  button->SetActive(true);
  hold = Tween::Call(holdTime, {this, [](Popup_TreasureGacha& self) { self.isPlay = false; }});
  hold.RealTime();
}

BasePopup& Popup_TreasureGacha::_Hide() { return isPlay ? *this : BasePopup::_Hide(); }

#include "ui/screens/gacha/TileReveal.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/ui/Box.h"
#include "framework/sound/SoundManager.h"
#include "ui/screens/gacha/GachaIcon.h"

COMPONENT(TileReveal)

namespace {

constexpr double endTime = 0.1;  // seconds
constexpr float largest = 2;     // times a tile's own size

}  // namespace

void TileReveal::Play(std::vector<Tile> tiles, Callback<void()> onDone) {
  Stop();
  count = tiles.size();
  ShowPlaces();
  Reveal(std::move(tiles), std::move(onDone), revealing.Renew()).Forget();
}

// All have their place from the start.
void TileReveal::ShowPlaces() {
  while (items.size() < count)
    items.push_back(&Template("GachaIcon").Make<GachaIcon>(&grid->Owner()));
  for (size_t i = 0; i < items.size(); ++i) {
    items[i]->SetActive(i < count);
    items[i]->Owner().SetAlpha(0);
  }
  if (count > 0) Fill();
}

// Few stand large; a last row with holes has to be worth it, and no thin tower is built.
void TileReveal::Fill() {
  const Vec2 tile = Box::Of(items[0]->Owner()).Size();
  filled = room->Size();
  float best = 0;
  for (size_t across = 1; across <= count; ++across) {
    const size_t rows = (count + across - 1) / across;
    if (2 * rows > 3 * across) continue;
    const auto columns = static_cast<float>(across), lines = static_cast<float>(rows);
    const float scale = std::min({largest, filled.x / (columns * (tile.x + grid->gap)),
                                  filled.y / (lines * (tile.y + grid->gap))});
    const float full = static_cast<float>(count) / (columns * lines);
    if (scale * full * full < best) continue;
    best = scale * full * full;
    grid->columns = static_cast<int>(across);
    grid->Owner().SetLocalScale({scale, scale, scale});
  }
  grid->Changed();
}

Task<> TileReveal::Reveal(std::vector<Tile> tiles, Callback<void()> onDone, CancelSource cancel) {
  const double each = std::min<double>(interval, atMost / static_cast<double>(tiles.size() + 1));
  const auto lucky = std::max<int64_t>(std::ranges::count_if(tiles, &Tile::isLucky), 1);
  bool wasHeard = false;
  for (size_t i = 0; i < tiles.size(); ++i) {
    const Tile& tile = tiles[i];
    GachaIcon& icon = *items[i];
    icon.Owner().SetAlpha(1);
    icon.SetItem(tile.item, tile.isNew, tile.isLucky).SetCount(tile.count);
    icon.SetClick({this, [item = tile.item](TileReveal& self) { self.onTap(item); }});
    // Those that come at once are heard as one.
    if (!isSkip || !wasHeard) SoundManager::Instance().PlaySfx("Sfx_Gacha_Grade_Normal");
    wasHeard = isSkip;
    if (isSkip) continue;
    const double pause =
        tile.isLucky ? std::min(icon.ShowTime(), atMost / static_cast<double>(lucky)) : 0;
    co_await DelayReal(each + pause, cancel);
  }
  co_await DelayReal(endTime, cancel);
  onDone();
}

#include "engine/draw/PictureTiles.h"

#include <algorithm>

void PictureTiles::Resize(int pictureWidth, int pictureHeight) {
  picture = {0, 0, pictureWidth, pictureHeight};
  columns = (pictureWidth + width - 1) / width;
  tiles.assign(static_cast<size_t>(columns) * ((pictureHeight + height - 1) / height), {});
}

void PictureTiles::Begin(uint32_t ground) {
  // Nothing that was never drawn has a print like this.
  const uint64_t print = Mix(1, ground);
  for (Tile& tile : tiles) {
    tile.print = print;
    tile.first = 0;
  }
}

void PictureTiles::Add(const PixelArea& area, uint64_t print, size_t cover) {
  if (area.IsEmpty()) return;
  for (int top = area.top / height * height; top < area.bottom; top += height) {
    Tile* row = &tiles[static_cast<size_t>(top / height) * columns];
    for (int left = area.left / width * width; left < area.right; left += width) {
      Tile& tile = row[left / width];
      if (cover > 0 && area.Holds(PixelArea{left, top, left + width, top + height}.Cut(picture))) {
        tile.print = 0;
        tile.first = cover;
      }
      tile.print = Mix(tile.print, print);
    }
  }
}

const std::vector<PictureTiles::Strip>& PictureTiles::FindChanged() {
  changed.clear();
  for (size_t i = 0; i < tiles.size(); ++i) {
    Tile& tile = tiles[i];
    if (tile.print == tile.drawn) continue;
    tile.drawn = tile.print;
    const int left = static_cast<int>(i % columns) * width;
    const int top = static_cast<int>(i / columns) * height;
    const PixelArea area = PixelArea{left, top, left + width, top + height}.Cut(picture);
    if (!changed.empty() && changed.back().area.top == top && changed.back().area.right == left) {
      changed.back().area.right = area.right;
      changed.back().first = std::min(changed.back().first, tile.first);
    } else {
      changed.push_back({area, tile.first});
    }
  }
  return changed;
}

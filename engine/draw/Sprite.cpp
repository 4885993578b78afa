#include "engine/draw/Sprite.h"

#include <algorithm>
#include <cmath>
#include <exception>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <unordered_map>
#include <utility>

#include "engine/core/AssetFolder.h"
#include "engine/core/Helpers.h"
#include "engine/core/Log.h"
#include "engine/draw/Painting.h"
#include "engine/draw/PngPicture.h"
#include "engine/draw/SvgPicture.h"

namespace {

// As on a screen half as wide as the canvas.
float resolution = 0.5f;
// Each level is so many times as fine as the one before.
constexpr float finer = 1.41421356f;

bool IsSvg(std::string_view file) { return file.ends_with(".svg"); }

FilePaths ListSprites(const std::string& folder) { return ListFiles(folder, {".svg", ".png"}); }

struct Catalogue {
  FilePaths files;
  // None for a name that was asked for in vain, so that the log tells of it once.
  std::unordered_map<std::string, SpritePtr> sprites;
};

std::optional<Catalogue> catalogue;

// Lists the game's folder on first use, unless UseFolder has put another in its place before.
Catalogue& Known() {
  if (!catalogue) catalogue = {ListSprites(AssetFolder() + "/sprites"), {}};
  return *catalogue;
}

// Beyond this a side takes more memory than it is worth.
constexpr float mostPixels = 4096;
// What was unseen for a minute goes where all take more than 64 MB: who comes back to a page does
// not wait for its pictures.
constexpr int framesKept = 3600;
constexpr size_t pixelsKept = 16 << 20;

// Sprites last as long as the program, as whoever shows them points to them.
std::vector<std::unique_ptr<Sprite>>& All() {
  // The list may move its pointers as it grows, but the sprites they own stay where they are.
  static std::vector<std::unique_ptr<Sprite>> all;
  return all;
}

// Named since others were last painted ahead.
std::set<const Sprite*>& Named() {
  static std::set<const Sprite*> named;
  return named;
}

// Whether a frame is being drawn, and whether it lacks something.
bool isDrawing = false;
bool isLacking = false;
int frame = 0;

}  // namespace

size_t Sprite::LevelFor(float enlargement) const {
  // A little larger does not show. Skies and the like would take long to paint, and have nothing
  // fine about them.
  constexpr float unseen = 1.12f, most = 1e6f;
  if (!IsSvg(file)) return 0;
  size_t level = 0;
  // For an enlargement of 2 the scale goes from 1 to 1.41 and then to 2, where 2 is no longer
  // above 2.24, so the level is 2. The break comes before the level is raised: at resolution 0.5,
  // a sprite of 2000 by 1200 units would need 1.2 million pixels at level 1 and stays at 0.
  for (float scale = 1; level + 1 < levels.size() && enlargement > scale * unseen; ++level) {
    scale *= finer;
    if (size.x * size.y * scale * scale * resolution * resolution > most) break;
  }
  return level;
}

Sprite::Level& Sprite::Order(size_t level) const {
  // Another resolution makes all levels wrong at once, those still being painted too. References
  // that Pixels gave out before show an empty level from then on.
  if (pixelsPerUnit != resolution) levels = {};
  pixelsPerUnit = resolution;
  Level& wanted = levels[level];
  // What is painted, or being painted, is not begun again, so ordering twice costs nothing.
  if (wanted.texture || wanted.painting) return wanted;
  const float scale = IsSvg(file) ? resolution * std::pow(finer, static_cast<float>(level)) : 1;
  const auto pixels = [&](float units) {
    // A side of 100 units at resolution 0.5 takes 100 pixels on level 2. Even the thinnest gets
    // one pixel.
    return static_cast<int>(std::clamp(std::round(units * scale), 1.f, mostPixels));
  };
  wanted.painting = Painting::Begin({file, part, dye, pixels(size.x), pixels(size.y), repeats});
  // Without this, a level painted ahead but not yet shown would count as unseen since frame 0 and
  // could be let go at once.
  wanted.lastUse = frame;
  return wanted;
}

const TexturePtr& Sprite::Pixels(float enlargement) const {
  Level& wanted = Order(LevelFor(enlargement));
  wanted.lastUse = frame;
  const auto isThere = [](Level& one) {
    // During a frame a painting is taken up when it is done and not before; outside of one, Finish
    // is called right away. The exchange empties the level's painting, so it is finished once.
    if (one.painting && (!isDrawing || one.painting->IsDone()))
      one.texture = std::exchange(one.painting, nullptr)->Finish();
    return one.texture != nullptr;
  };
  if (isThere(wanted)) return wanted.texture;
  // The levels are tried from the coarsest up, and the first one there stands in. Its own lastUse
  // is not renewed by that.
  for (Level& other : levels)
    if (isThere(other)) return other.texture;
  // Makes EndFrame paint what is missing and ask for the frame again.
  isLacking = true;
  static const TexturePtr nothing = std::make_shared<const Texture>(1, 1, std::vector<uint32_t>{0});
  return nothing;
}

void Sprites::Name(const Sprite& sprite) {
  // Noted even when it is ordered below: PaintAhead then orders it once more, which does something
  // just where the resolution has changed or the level was let go.
  Named().insert(&sprite);
  // Before the first picture nobody knows how fine the screen is.
  if (frame > 0) sprite.Order(0);
}

void Sprites::PaintAhead() {
  for (const Sprite* sprite : std::exchange(Named(), {})) sprite->Order(0);
}

void Sprites::Finish() {
  // What was named but not begun has to be ordered first, or the wait would not include it.
  PaintAhead();
  Helpers::Finish();
}

void Sprites::BeginFrame() {
  PaintAhead();
  isDrawing = true;
  isLacking = false;
  // Memory is counted on every 256th frame. At frame 3840, levels last used before frame 240 go,
  // and a sprite seen again later is ordered anew.
  if (++frame % 256 != 0) return;
  size_t pixels = 0;
  for (const auto& sprite : All())
    for (const Sprite::Level& level : sprite->levels)
      pixels += level.texture    ? level.texture->Pixels().size()
                : level.painting ? level.painting->CountPixels()
                                 : 0;
  if (pixels <= pixelsKept) return;
  for (const auto& sprite : All())
    for (Sprite::Level& level : sprite->levels)
      if (level.lastUse + framesKept < frame) level = {};
}

bool Sprites::EndFrame() {
  isDrawing = false;
  // Outside of a frame by now. The flag stays up until the next BeginFrame, so the answer is still
  // false after the painting.
  if (isLacking) Finish();
  return !isLacking;
}

SpritePtr Sprites::Keep(std::unique_ptr<Sprite> made) {
  Name(*made);
  return All().emplace_back(std::move(made)).get();
}

SpritePtr Sprites::Get(const std::string& name) {
  if (name.empty()) return nullptr;
  Catalogue& known = Known();
  if (const auto found = known.sprites.find(name); found != known.sprites.end()) {
    // Asked for again although its first level is gone or unfinished: it is named anew, so that it
    // is painted before it is shown.
    if (found->second && !found->second->levels[0].texture) Name(*found->second);
    return found->second;
  }
  // The entry exists, as none, before anything can fail. Each early return below leaves it so, and
  // the next call finds it without another error in the log.
  SpritePtr& sprite = known.sprites[name];

  const size_t hash = name.find('#');
  // Without a # the whole name is the file's: wolf#head looks for wolf, and so does wolf.
  const auto file = known.files.find(name.substr(0, hash));
  if (file == known.files.end()) {
    Log::Error("there is no sprite " + name);
    return nullptr;
  }
  auto made = std::make_unique<Sprite>();
  made->name = name;
  made->file = file->second;
  if (hash != std::string::npos) made->part = name.substr(hash + 1);
  try {
    if (IsSvg(made->file)) {
      const SvgPicture picture(made->file, made->part);
      const Rect& box = picture.Box();
      made->size = box.Size();
      // The drawing counts y downwards and the sprite upwards. In a box of 100 by 50 at the
      // origin, a pivot at 50 50 becomes 0.5 and 0, the middle of the lower edge.
      made->pivot = {(picture.Pivot().x - box.x) / box.width,
                     1 - (picture.Pivot().y - box.y) / box.height};
      made->border = picture.Border();
      made->repeats = picture.Repeats();
    } else {
      made->size = PngPicture(made->file).Size();
    }
  } catch (const std::exception& error) {
    Log::Error("sprite " + name + ": " + error.what());
    return nullptr;
  }
  return sprite = Keep(std::move(made));
}

SpritePtr Sprites::Dyed(SpritePtr sprite, Dye dye) {
  // Two dyes that differ in the alpha of their colour alone are thus the same picture.
  dye.color.a = 1;
  if (!sprite || dye == sprite->dye) return sprite;
  if (dye == Dye()) return Get(sprite->name);
  static std::map<const Sprite*, std::vector<SpritePtr>> known;
  std::vector<SpritePtr>& same = known[sprite.Get()];
  for (const SpritePtr& one : same)
    if (one->dye == dye) return one;
  auto made = std::make_unique<Sprite>(*sprite);
  made->dye = dye;
  // The copy brought along the textures in the old colours.
  made->levels = {};
  return same.emplace_back(Keep(std::move(made)));
}

bool Sprites::Has(const std::string& name) {
  if (const auto found = Known().sprites.find(name); found != Known().sprites.end())
    return static_cast<bool>(found->second);
  const bool isPart = name.find('#') != std::string::npos;
  if (!isPart) return Known().files.contains(name);
  // Whether a part exists is known after its file was read, so Get makes the sprite here and logs
  // an error if that fails. An unknown file is noticed before that, without a word in the log.
  return Known().files.contains(name.substr(0, name.find('#'))) && Get(name);
}

std::vector<DrawnPart> Sprites::Joints(const std::string& drawing) {
  const auto file = Known().files.find(drawing);
  if (file == Known().files.end() || !IsSvg(file->second)) return {};
  try {
    const SvgPicture picture(file->second);
    std::vector<DrawnPart> joints = picture.Joints();
    // With the drawing's pivot at 50 80, a joint at 60 30 comes out as 10 to the right and 50 up.
    for (DrawnPart& joint : joints)
      if (joint.pivot)
        joint.pivot = Vec2{joint.pivot->x - picture.Pivot().x, picture.Pivot().y - joint.pivot->y};
    return joints;
  } catch (const std::exception& error) {
    Log::Error(error.what());
    return {};
  }
}

std::vector<std::string> Sprites::Names() {
  std::vector<std::string> names;
  for (const auto& [name, file] : Known().files) {
    // A damaged file is still listed by its own name; just its parts are left out.
    names.push_back(name);
    if (!IsSvg(file)) continue;
    try {
      for (const std::string& part : SvgPicture(file).Parts()) names.push_back(name + "#" + part);
    } catch (const std::exception& error) {
      Log::Error(error.what());
    }
  }
  return names;
}

void Sprites::Check() {
  // Get already reads an SVG through, but takes no more than the size from a PNG, so its pixels
  // are asked for as well.
  for (const auto& [name, file] : Known().files)
    if (const SpritePtr sprite = Get(name); sprite && !IsSvg(file)) sprite->Pixels();
}

void Sprites::SetResolution(float pixelsPerUnit) { resolution = pixelsPerUnit; }

float Sprites::Resolution() { return resolution; }

// Sprites made before live on, for somebody may point to them, but they are no longer waiting to
// be painted ahead.
void Sprites::UseFolder(const std::string& folder) {
  catalogue = {ListSprites(folder), {}};
  Named().clear();
}

// An empty text is valid and means no sprite. An unknown name gives false and leaves the sprite as
// it was.
bool FromText(std::string_view text, SpritePtr& sprite) {
  const std::string name(text);
  if (!name.empty() && !Sprites::Has(name)) return false;
  sprite = Sprites::Get(name);
  return name.empty() || sprite;
}

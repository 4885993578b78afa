#include "engine/draw/Sprite.h"

#include <SDL_image.h>

#include <algorithm>
#include <exception>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <tuple>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/PixelRow.h"
#include "engine/draw/SvgPicture.h"

namespace {

namespace fs = std::filesystem;

// As on a screen half as wide as the canvas.
float resolution = 0.5f;

bool IsSvg(const fs::path& file) { return file.extension() == ".svg"; }

std::map<std::string, std::string> ListFiles(const std::string& folder) {
  std::vector<fs::path> paths;
  std::error_code error;
  for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end;
       entry.increment(error))
    if (IsSvg(entry->path()) || entry->path().extension() == ".png") paths.push_back(entry->path());
  if (error) Log::Error("the sprites in " + folder + " cannot be listed: " + error.message());
  // In the same order on every machine, so that of two files with one name the same one counts.
  std::sort(paths.begin(), paths.end());

  std::map<std::string, std::string> files;
  for (const fs::path& path : paths) {
    const auto [same, isNew] = files.emplace(path.stem().string(), path.string());
    if (!isNew) Log::Error("two sprites have one name: " + same->second + " and " + path.string());
  }
  return files;
}

struct Catalogue {
  std::map<std::string, std::string> files;
  // None for a name that was asked for in vain, so that the log tells of it once.
  std::map<std::string, SpritePtr> sprites;
};

std::optional<Catalogue> catalogue;

Catalogue& Known() {
  if (!catalogue) catalogue = {ListFiles(AssetFolder() + "/sprites"), {}};
  return *catalogue;
}

// Sprites last as long as the program, as whoever shows them points to them.
SpritePtr Keep(std::unique_ptr<Sprite> made) {
  static std::vector<std::unique_ptr<Sprite>> all;
  return all.emplace_back(std::move(made)).get();
}

}  // namespace

const TexturePtr& Sprite::Pixels(float enlargement) const {
  if (!IsSvg(file)) return pixels[0];
  if (pixelsPerUnit != resolution) pixels = {};
  pixelsPerUnit = resolution;

  // A little larger does not show. Skies and the like would take long to draw, and have nothing
  // fine about them.
  constexpr float unseen = 1.12f, step = 1.41421356f, mostPixels = 1e6f;
  float scale = resolution;
  size_t level = 0;
  for (; level + 1 < pixels.size() && enlargement * resolution > scale * unseen; ++level) {
    const float finer = scale * step;
    if (size.x * size.y * finer * finer > mostPixels) break;
    scale = finer;
  }

  TexturePtr& fitting = pixels[level];
  if (fitting) return fitting;
  try {
    fitting = SvgPicture(file, part).Paint(scale, dye);
  } catch (const std::exception& error) {
    Log::Error(error.what());
    // Nothing is to be seen of it, and the game goes on.
    fitting = std::make_shared<const Texture>(1, 1, std::vector<uint32_t>{0});
  }
  return fitting;
}

SpritePtr Sprites::Get(const std::string& name) {
  if (name.empty()) return nullptr;
  Catalogue& known = Known();
  if (const auto found = known.sprites.find(name); found != known.sprites.end())
    return found->second;
  SpritePtr& sprite = known.sprites[name];

  const size_t hash = name.find('#');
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
      made->pivot = {(picture.Pivot().x - box.x) / box.width,
                     1 - (picture.Pivot().y - box.y) / box.height};
      made->border = picture.Border();
    } else {
      const TexturePtr& pixels = made->pixels[0] = Texture::Take(IMG_Load(made->file.c_str()));
      made->size = {static_cast<float>(pixels->Width()), static_cast<float>(pixels->Height())};
    }
  } catch (const std::exception& error) {
    Log::Error("sprite " + name + ": " + error.what());
    return nullptr;
  }
  return sprite = Keep(std::move(made));
}

SpritePtr Sprites::Dyed(SpritePtr sprite, Color dye) {
  dye.a = 1;
  if (!sprite || dye == sprite->dye) return sprite;
  if (dye == Color()) return Get(sprite->name);
  static std::map<std::tuple<const Sprite*, float, float, float>, SpritePtr> known;
  SpritePtr& dyed = known[{sprite.Get(), dye.r, dye.g, dye.b}];
  if (dyed) return dyed;
  auto made = std::make_unique<Sprite>(*sprite);
  made->dye = dye;
  if (IsSvg(made->file)) {
    made->pixels = {};
  } else {
    // Nobody can tell its outlines from the rest.
    const Texture& plain = *sprite->pixels[0];
    std::vector<uint32_t> pixels(plain.Pixels().size());
    const auto byte = [](float share) { return static_cast<uint32_t>(share * 255 + 0.5f) & 255; };
    TintRow(plain.Pixels().data(), pixels.data(), static_cast<int>(pixels.size()),
            255u << 24 | byte(dye.r) << 16 | byte(dye.g) << 8 | byte(dye.b));
    made->pixels[0] =
        std::make_shared<const Texture>(plain.Width(), plain.Height(), std::move(pixels));
  }
  return dyed = Keep(std::move(made));
}

bool Sprites::Has(const std::string& name) {
  const bool isPart = name.find('#') != std::string::npos;
  if (!isPart) return Known().files.contains(name);
  return Known().files.contains(name.substr(0, name.find('#'))) && Get(name);
}

std::vector<std::string> Sprites::Names() {
  std::vector<std::string> names;
  for (const auto& [name, file] : Known().files) {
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

void Sprites::SetResolution(float pixelsPerUnit) { resolution = pixelsPerUnit; }

float Sprites::Resolution() { return resolution; }

void Sprites::UseFolder(const std::string& folder) { catalogue = {ListFiles(folder), {}}; }

bool FromText(std::string_view text, SpritePtr& sprite) {
  const std::string name(text);
  if (!name.empty() && !Sprites::Has(name)) return false;
  sprite = Sprites::Get(name);
  return name.empty() || sprite;
}

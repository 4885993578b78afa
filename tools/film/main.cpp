#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/core/TextValue.h"
#include "engine/driver/Driver.h"
#include "engine/field/Camera.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Skeleton.h"
#include "tables/common/DB_DataResource.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"
#include "tools/film/SkillFilm.h"
#include "tools/film/StageFilm.h"

namespace {

constexpr const char* uses =
    R"(film lays figures or the frames of their animations on one sheet, to look at them:
film /tmp/a.png wolf                 each animation of the wolf, a row of frames
film /tmp/a.png wolf:fire/Attack1    one of them, with that skin
film /tmp/a.png wolf boar veldan     side by side, each in all its skins
film /tmp/a.png Summon_Donkey        one of the hero's skills, as he uses it in a battle
film /tmp/a.png icons Weapon Armor   the icons whose names begin so, all where none is told
film /tmp/a.png Chapter2Stage5       the fight of a stage
film /tmp/a.wav Chapter2Stage5       the same to listen to, and how loud what was
"cell=400" before them gives each picture more room than 300 units, "frames=16" more frames than
ten, "zoom=2" more pixels. Skills come in 24 frames, stages in 12, a tenth of a second apart;
"step=0.05" looks closer, "from=1" begins later.
)";

struct Shot {
  std::string figure;
  std::string skin = "default";
  std::string animation;
  double time = 0;
};

using Sheet = std::vector<std::vector<Shot>>;

float cell = 300;
std::optional<float> zoom;
int frames = 10;
double step = 0.1;
double from = 0;

Shot Read(std::string_view text) {
  Shot shot;
  if (const auto slash = text.find('/'); slash != text.npos) {
    shot.animation = text.substr(slash + 1);
    text = text.substr(0, slash);
  }
  if (const auto colon = text.find(':'); colon != text.npos) {
    shot.skin = text.substr(colon + 1);
    text = text.substr(0, colon);
  }
  shot.figure = text;
  if (!SkeletonData::Load(shot.figure)) throw std::runtime_error("no figure " + shot.figure);
  return shot;
}

std::vector<Shot> Film(Shot shot) {
  const SkeletonAnimation* animation =
      SkeletonData::Load(shot.figure)->FindAnimation(shot.animation);
  if (!animation) throw std::runtime_error("no animation " + shot.animation);
  std::vector<Shot> row;
  const int last = animation->isLoop ? frames : frames - 1;
  for (int i = 0; i < frames; ++i) {
    shot.time = animation->Length() * i / std::max(1, last);
    row.push_back(shot);
  }
  return row;
}

Sheet Plan(const std::vector<Shot>& wanted) {
  Sheet sheet;
  if (wanted.size() == 1 && wanted[0].animation.empty()) {
    for (const auto& animation : SkeletonData::Load(wanted[0].figure)->animation) {
      Shot shot = wanted[0];
      shot.animation = animation.name;
      sheet.push_back(Film(shot));
    }
    return sheet;
  }
  for (const Shot& shot : wanted) {
    if (!shot.animation.empty()) {
      sheet.push_back(Film(shot));
      continue;
    }
    // A column of its own, with a row for each skin.
    std::vector<std::string> skins{shot.skin};
    if (shot.skin == "default")
      for (const auto& skin : SkeletonData::Load(shot.figure)->skin) skins.push_back(skin.name);
    sheet.resize(std::max(sheet.size(), skins.size()));
    const auto column = static_cast<size_t>(&shot - wanted.data());
    for (size_t i = 0; i < skins.size(); ++i) {
      sheet[i].resize(std::max(sheet[i].size(), column + 1));
      sheet[i][column] = {shot.figure, skins[i], "Idle"};
    }
  }
  return sheet;
}

void Place(const Shot& shot, Vec2 position) {
  SceneObject& ground = SceneObject::Create("ground");
  ground.SetPosition({position.x, position.y, 0});
  auto& line = ground.Add<SpriteView>();
  line.size = Vec2{cell - 8, 4};
  line.color = Color::Hex(0x5f8f6b);
  SceneObject& object = SceneObject::Create(shot.figure);
  object.SetPosition({position.x, position.y, 0});
  auto& skeleton = object.Add<Skeleton>();
  skeleton.sortingOrder = 1;
  skeleton.Initialize(SkeletonData::Load(shot.figure), shot.skin);
  if (!skeleton.data->FindAnimation(shot.animation)) return;
  skeleton.SetAnimation(0, shot.animation, false).time = shot.time;
}

// As large as on a screen as wide as the canvas, on the ground of an item's box.
void ShowIcons(Driver& game, const std::vector<std::string>& beginnings) {
  constexpr float room = 104;
  const auto icons = DB_DataResource::FindEntities([&](const DB_DataResource& row) {
    return row.sprite() && row.sprite()->Size().x < 200 &&
           (beginnings.empty() ||
            std::any_of(beginnings.begin(), beginnings.end(),
                        [&](const auto& text) { return row.name().starts_with(text); }));
  });
  const int columns = static_cast<int>(std::ceil(std::sqrt(icons.size())));
  const auto rows = (static_cast<int>(icons.size()) + columns - 1) / columns;
  const Vec2 size{room * static_cast<float>(columns), room * static_cast<float>(rows)};
  game.Resize(size * zoom.value_or(1));
  auto& camera = SceneObject::Create("camera").Add<Camera>();
  camera.size = size.y / 200;
  camera.background = Color::Hex(0x3d5a80);
  camera.Owner().SetPosition({size.x / 200, size.y / 200, 0});
  for (int i = 0; i < static_cast<int>(icons.size()); ++i) {
    SceneObject& object = SceneObject::Create(icons[i]->name());
    object.SetPosition({room * (static_cast<float>(i % columns) + 0.5f) / 100,
                        (size.y - room * (static_cast<float>(i / columns) + 0.5f)) / 100, 0});
    auto& icon = object.Add<SpriteView>();
    icon.sprite = icons[i]->sprite();
    icon.size = icon.sprite->Size() * (96 / icon.sprite->Size().y);
  }
}

// Takes "cell=400" and its like.
bool ReadOption(std::string_view word) {
  const size_t equals = std::min(word.find('='), word.size());
  const std::string_view name = word.substr(0, equals);
  const auto read = [&](auto& value) {
    if (equals == word.size() || !FromText(word.substr(equals + 1), value)) throw WrongUse();
    return true;
  };
  return name == "cell"     ? read(cell)
         : name == "zoom"   ? read(zoom)
         : name == "frames" ? read(frames)
         : name == "step"   ? read(step)
         : name == "from"   ? read(from)
                            : false;
}

void FilmFigures(const std::vector<std::string>& figures, const std::string& path) {
  Driver game;
  std::vector<Shot> wanted;
  for (const std::string& word : figures) wanted.push_back(Read(word));
  const Sheet sheet = Plan(wanted);
  size_t columns = 0;
  for (const auto& row : sheet) columns = std::max(columns, row.size());
  const Vec2 size{cell * static_cast<float>(columns), cell * static_cast<float>(sheet.size())};
  game.Resize(size * zoom.value_or(0.6f));
  auto& camera = SceneObject::Create("camera").Add<Camera>();
  camera.size = size.y / 200;
  camera.background = Color::Hex(0xa9d3c4);
  camera.Owner().SetPosition({size.x / 200, size.y / 200, 0});
  for (size_t row = 0; row < sheet.size(); ++row)
    for (size_t column = 0; column < sheet[row].size(); ++column)
      if (const Shot& shot = sheet[row][column]; !shot.figure.empty())
        Place(shot, {(static_cast<float>(column) + 0.45f) * cell / 100,
                     (static_cast<float>(sheet.size() - row) - 0.88f) * cell / 100});
  game.SavePicture(path);
}

int Run(Words words) {
  std::vector<std::string> rest;
  for (const std::string& word : words)
    if (!ReadOption(word)) rest.push_back(word);
  if (rest.size() < 2 || rest[0].starts_with("-")) throw WrongUse();
  const std::string path = rest[0];
  rest.erase(rest.begin());

  const SpareDevice device;
  if (rest[0].starts_with("Summon_") || rest[0].starts_with("Transition_")) {
    FilmSkill(rest[0], from, step, path);
  } else if (rest[0].starts_with("Chapter")) {
    FilmStage(rest[0], from, step, path);
  } else if (rest[0] == "icons") {
    Driver game;
    ShowIcons(game, {rest.begin() + 1, rest.end()});
    game.SavePicture(path);
  } else {
    FilmFigures(rest, path);
  }
  return 0;
}

}  // namespace

int main(int count, char** arguments) { return RunTool(count, arguments, uses, Run); }

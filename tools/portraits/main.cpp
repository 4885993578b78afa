#include <algorithm>
#include <cmath>
#include <filesystem>
#include <string>

#include "characters/animation/CharacterSpineSO.h"
#include "engine/core/AssetFolder.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/driver/Driver.h"
#include "engine/motion/Skeleton.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/hero/DB_UserProfile.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"

namespace {

constexpr const char* uses =
    R"(portraits   takes the pictures that items are shown with, of allies, skills, spirit stones, costumes
            and profiles, from the figures themselves: run it after changing one
)";

constexpr float pixels = 192;
const std::string folder = AssetFolder() + "/sprites/icons/portraits/";

struct Frame {
  // What is seen, in sizes of the head, and how far below its middle that has its own.
  float size = 1;
  float down = 0;
};
constexpr Frame face{1.14f, 0}, hat{1.3f, -0.07f}, bust{1.62f, 0.26f}, stone{1.75f, -0.1f};

// Shoulders end in a curve, not in a cut.
void Round(std::vector<uint32_t>& picture) {
  constexpr float radius = pixels / 2;
  for (size_t i = 0; i < picture.size(); ++i) {
    const float x = static_cast<float>(i % static_cast<size_t>(pixels)) + 0.5f - radius;
    const float below = static_cast<float>(i / static_cast<size_t>(pixels)) + 0.5f - radius;
    const float kept = std::clamp(radius - std::hypot(x, std::max(0.f, below)), 0.f, 1.f);
    uint32_t rounded = 0;
    for (int shift = 0; shift < 32; shift += 8)
      rounded |= static_cast<uint32_t>(static_cast<float>(picture[i] >> shift & 255) * kept)
                 << shift;
    picture[i] = rounded;
  }
}

class Studio {
 public:
  // As fine as the largest enlargement asks for.
  Studio() { Sprites::SetResolution(1); }

  void Take(const std::string& character, const std::string& picture, Frame frame) {
    const auto asset = DataAsset::Load<CharacterSpineSO>(character);
    if (!asset) throw std::runtime_error("nobody is called " + character);
    SceneObject& object = SceneObject::Create(character);
    Skeleton& figure = object.Add<Skeleton>();
    asset->Dress(figure);

    // Whoever has no head is all body.
    const SkeletonData& data = *figure.data;
    const int head = data.FindSlot("head"), part = head < 0 ? data.FindSlot("body") : head;
    const SkeletonSlot& slot = data.slot.at(static_cast<size_t>(part));
    const Vec2 size = slot.sprite->Size(), pivot = slot.sprite->Pivot();
    float side = std::max(size.x, size.y);
    // A small head on a large body wants more room.
    if (const int body = data.FindSlot("body"); body >= 0 && data.slot[body].sprite)
      side = std::max(side, 0.8f * data.slot[body].sprite->Size().x);
    Vec2 middle = figure.BoneTransform(data.bone[static_cast<size_t>(slot.on)].name) *
                  Vec2{(0.5f - pivot.x) * size.x, (0.5f - pivot.y) * size.y};
    middle.y -= frame.down * side;

    const float scale = pixels / (frame.size * side);
    SoftwareTarget target(static_cast<int>(pixels), static_cast<int>(pixels));
    target.Begin({0, 0, 0, 0});
    Painter painter(target);
    painter.Push(Affine::Move({pixels / 2, pixels / 2}) * Affine::Scale({scale, scale}) *
                 Affine::Move({-middle.x, -middle.y}));
    figure.Draw(painter);
    painter.Pop();
    target.End();
    std::vector<uint32_t> seen = target.Pixels();
    Round(seen);
    const int width = static_cast<int>(pixels);
    if (!Texture(width, width, std::move(seen)).SavePng(folder + picture + ".png"))
      throw std::runtime_error("cannot write " + picture);
    object.Destroy();
  }

 private:
  Driver game;
};

int Run(Words words) {
  if (!words.empty()) throw WrongUse();
  const SpareDevice device;
  std::filesystem::create_directories(folder);
  Studio studio;
  DB_UserCostume::ForEachEntity([&](const DB_UserCostume& costume) {
    studio.Take(costume.spine(), costume.spriteIcon(), bust);
    studio.Take(costume.spine(), costume.profileIcon(), hat);
  });
  DB_Colleague::ForEachEntity([&](const DB_Colleague& ally) {
    studio.Take(ally.spine(), ally.spriteIcon(), bust);
    DB_UserProfile::ForEachEntity([&](const DB_UserProfile& profile) {
      if (profile.titleLocalizationKey() == ally.titleLocalizationKey())
        studio.Take(ally.spine(), profile.spriteIcon(), hat);
    });
  });
  DB_Skill::ForEachEntity(
      [&](const DB_Skill& skill) { studio.Take(skill.RowName(), skill.spriteIcon(), face); });
  DB_SpiritStone::ForEachEntity(
      [&](const DB_SpiritStone& item) { studio.Take(item.spine(), item.spriteIcon(), stone); });
  return 0;
}

}  // namespace

int main(int count, char** arguments) { return RunTool(count, arguments, uses, Run); }

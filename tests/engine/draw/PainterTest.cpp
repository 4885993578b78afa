/*
 * Checks what Painter puts on a small picture of 12 by 6 pixels: transforms, clips, masks, tints,
 * sliced sprites and soft edges. The fixture clears the target to black and writes two small
 * sprites into a temporary folder, drawn at one pixel per unit so that borders fall on whole
 * pixels. Most shapes are then read back as text, one letter per pixel, and compared with a
 * picture in the test. Painter counts y from the bottom, while the pixels and the text begin with
 * the top row.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/core/AssetFolder.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"

namespace {

constexpr Color black{0, 0, 0, 1}, red{1, 0, 0, 1}, green{0, 1, 0, 1};

class PainterTest : public testing::Test {
 protected:
  PainterTest() : target(12, 6) {
    target.Begin(black);
    // Its border is red, two units wide; what lies between is green.
    const auto folder = std::filesystem::path(testing::TempDir()) / "PainterTest";
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "frame.svg")
        << "<svg viewBox='0 0 6 6' data-border='2'><rect width='6' height='6' fill='#ff0000'/>"
           "<rect x='2' y='2' width='2' height='2' fill='#00ff00'/></svg>";
    std::ofstream(folder / "half.svg")
        << "<svg viewBox='0 0 4 4'><rect width='2' height='4' fill='#ffffff'/></svg>";
    Sprites::SetResolution(1);
    Sprites::UseFolder(folder);
  }
  // The resolution and the folder belong to Sprites as a whole and would otherwise stay set for
  // the tests that follow.
  ~PainterTest() override {
    Sprites::SetResolution(0.5f);
    Sprites::UseFolder(AssetFolder() + "/sprites");
  }

  // The letter of the strongest colour of each pixel, rows from the top.
  std::string Picture() {
    std::string picture;
    for (size_t i = 0; i < target.Pixels().size(); ++i) {
      const uint32_t pixel = target.Pixels()[i], r = pixel >> 16 & 255, g = pixel >> 8 & 255;
      // Blue is not counted, so pure blue reads as a dot. Red at 127 is a dot too, at 128 it is r;
      // where red and green are equal, g wins.
      picture += r + g < 128 ? '.' : r > g ? 'r' : 'g';
      if (i % 12 == 11) picture += '\n';
    }
    return picture;
  }

  SoftwareTarget target;
};

TEST_F(PainterTest, PlacesCountFromTheLowerLeftThroughAllTransforms) {
  Painter painter(target);
  painter.DrawRect({0, 0, 2, 1}, red);
  painter.Push(Affine::Move({6, 2}));
  painter.Push(Affine::Scale({2, 1}));
  // Scaled first and then moved: x from 0 to 1 becomes 6 to 8, y from 0 to 3 becomes 2 to 5.
  painter.DrawRect({0, 0, 1, 3}, green);
  painter.Pop();
  // Only the move is left, so it lands at 9, 2. With the scale still in force it would be at 12,
  // outside the picture.
  painter.DrawRect({3, 0, 1, 1}, red);
  painter.Pop();
  EXPECT_EQ(Picture(),
            "............\n"
            "......gg....\n"
            "......gg....\n"
            "......gg.r..\n"
            "............\n"
            "rr..........\n");
}

TEST_F(PainterTest, ClipsNarrowOneAnotherAndEnd) {
  Painter painter(target);
  const Rect all{-50, -50, 100, 100};
  painter.PushClip({1, 1, 6, 4});
  // What is left of both is x from 4 to 7 and y from 1 to 3. The next clip begins at x 9 and
  // shares nothing with that, so no green appears.
  painter.PushClip({4, -10, 30, 13});
  painter.DrawRect(all, red);
  painter.PushClip({9, 0, 1, 5});
  painter.DrawRect(all, green);
  painter.PopClip();
  painter.PopClip();
  // Turned by a right angle, it is as wide as it was high.
  painter.Push(Affine::Move({5, 0}) * Affine::Rotate(90));
  // A point x, y goes to 5 - y, x. The clip thus spans x from 1 to 4 and y from 3 to 5.
  painter.PushClip({3, 1, 2, 3});
  painter.DrawRect(all, green);
  painter.PopClip();
  painter.Pop();
  painter.PopClip();
  // Lies far beyond what whole pixels can count and must still let nothing through.
  painter.PushClip({-1e30f, 1e30f, 5, 5});
  painter.DrawRect(all, red);
  painter.PopClip();
  // Shows in the far corner that no clip is left in force.
  painter.DrawRect({11, 5, 1, 1}, red);
  EXPECT_EQ(Picture(),
            "...........r\n"
            ".ggg........\n"
            ".ggg........\n"
            "....rrr.....\n"
            "....rrr.....\n"
            "............\n");
}

TEST_F(PainterTest, ASlicedSpriteKeepsItsBorders) {
  Painter painter(target);
  // The borders stay 2 wide, so the middle of 2 by 2 is stretched to 4 by 2.
  painter.DrawSprite(*Sprites::Get("frame"), {0, 0, 8, 6});
  // Too narrow for its borders, nothing of its middle is left.
  painter.DrawSprite(*Sprites::Get("frame"), {9, 0, 2, 6});
  EXPECT_EQ(Picture(),
            "rrrrrrrr.rr.\n"
            "rrrrrrrr.rr.\n"
            "rrggggrr.rr.\n"
            "rrggggrr.rr.\n"
            "rrrrrrrr.rr.\n"
            "rrrrrrrr.rr.\n");
}

TEST_F(PainterTest, AMaskShowsOnlyWhatLiesOnItsShape) {
  Painter painter(target);
  painter.DrawRect({0, 0, 12, 1}, red);
  painter.PushMask();
  painter.DrawRect({0, 0, 12, 6}, green);
  // Only the left half of the sprite is filled, which leaves x from 2 to 4 and y from 0 to 4 of
  // the green. The red row drawn before the mask is kept elsewhere.
  painter.PopMask(*Sprites::Get("half"), {2, 0, 4, 4});
  EXPECT_EQ(Picture(),
            "............\n"
            "............\n"
            "..gg........\n"
            "..gg........\n"
            "..gg........\n"
            "rrggrrrrrrrr\n");
}

TEST_F(PainterTest, TintsMultiply) {
  Painter painter(target);
  painter.PushTint({1, 0.5f, 1, 1});
  painter.PushTint({1, 1, 1, 0.5f});
  // Both tints together give 0.4, 0.5, 1 at half strength. Over black that is 0.2, 0.25, 0.5, or
  // 33, 40, 80 in hexadecimal.
  painter.DrawRect({0, 5, 1, 1}, {0.4f, 1, 1, 1});
  painter.PopTint();
  painter.DrawRect({1, 5, 1, 1}, {0.4f, 1, 0, 1});
  painter.PopTint();
  painter.DrawRect({2, 5, 1, 1}, green);
  EXPECT_EQ(target.Pixels()[0], 0xff334080);
  EXPECT_EQ(target.Pixels()[1], 0xff668000);
  EXPECT_EQ(target.Pixels()[2], 0xff00ff00);
}

TEST_F(PainterTest, WhatLiesAskewCoversItsAreaWithSoftEdges) {
  for (const Vec2 size : {Vec2{30, 20}, Vec2{40, 0.5f}, Vec2{1, 1}}) {
    SoftwareTarget wide(64, 64);
    for (const float angle : {10.f, 45.f, 200.f}) {
      wide.Begin(black);
      Painter painter(wide);
      painter.Push(Affine::Move({32, 32}) * Affine::Rotate(angle));
      painter.DrawRect({-size.x / 2, -size.y / 2, size.x, size.y}, red);
      double covered = 0;
      int soft = 0;
      for (const uint32_t pixel : wide.Pixels()) {
        const int strength = pixel >> 16 & 255;
        covered += strength / 255.0;
        soft += strength > 0 && strength < 255;
      }
      const double area = size.x * size.y;
      // The sum of all strengths stands for the area, with room for rounding at the edges: 600 may
      // be off by 36.35, the thin bar's 20 by 1.55 and the single unit by 0.41.
      EXPECT_NEAR(covered, area, 0.35 + area * 0.06) << size.x << " x " << size.y << ", " << angle;
      EXPECT_GT(soft, size.x);
    }
  }
}

TEST_F(PainterTest, APictureShownSmallIsTheAverageOfItsPixels) {
  std::vector<uint32_t> stripes;
  // Four white columns, then four black ones. Each drawn pixel spans 16 columns, two full changes,
  // so the average is half. Picking single texels would give 0 or 255.
  for (int i = 0; i < 64 * 64; ++i) stripes.push_back(i % 8 < 4 ? 0xffffffff : 0xff000000);
  const auto texture = std::make_shared<const Texture>(64, 64, stripes);
  const DrawVertex corners[] = {
      {{0, 4}, {0, 0}, {}}, {{4, 4}, {1, 0}, {}}, {{4, 0}, {1, 1}, {}}, {{0, 0}, {0, 1}, {}}};
  const uint16_t triangles[] = {0, 1, 2, 0, 2, 3};
  Painter painter(target);
  painter.DrawTriangles(texture, corners, triangles);
  for (int x = 0; x < 4; ++x) EXPECT_NEAR(target.Pixels()[4 * 12 + x] & 255, 128, 2) << x;
}

}  // namespace

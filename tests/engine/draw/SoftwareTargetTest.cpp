/*
 * Checks the software rasteriser pixel by pixel. Shapes are two triangles over four corners, built
 * by Lay, or a grid of triangles, and go through Triangles or PopLayer onto a small target. The
 * results are compared with a slow calculation, with exact colours, or with a second target that
 * was drawn in another way. Pixels hold alpha, red, green and blue from the highest byte down,
 * with the colours already multiplied by alpha.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <random>

#include "engine/draw/SoftwareTarget.h"

namespace {

// Two triangles that share the line from corner 0 to corner 2. This needs the corners in order
// around the shape, as Lay returns them.
constexpr uint16_t quad[] = {0, 1, 2, 0, 2, 3};

using Corners = std::array<DrawVertex, 4>;

// A picture of the given size, laid on the target by a transform from its texels to pixels.
Corners Lay(const Affine& place, Vec2 size, Color color = {}, Vec2 uv = {0, 0},
            Vec2 uvEnd = {1, 1}) {
  return {{{place * Vec2{0, 0}, uv, color},
           {place * Vec2{size.x, 0}, {uvEnd.x, uv.y}, color},
           {place * size, uvEnd, color},
           {place * Vec2{0, size.y}, {uv.x, uvEnd.y}, color}}};
}

// The fixed seed gives the same picture in each run. Every third pixel has a random alpha, the
// others are opaque, and no colour exceeds its alpha, as multiplied colours require.
TexturePtr Noise(int width, int height, bool repeats) {
  std::mt19937 random(7);
  std::vector<uint32_t> pixels;
  for (int i = 0; i < width * height; ++i) {
    const uint32_t alpha = i % 3 ? 255 : random() % 256;
    uint32_t pixel = alpha;
    for (int channel = 0; channel < 3; ++channel) pixel = pixel << 8 | random() % (alpha + 1);
    pixels.push_back(pixel);
  }
  return std::make_shared<const Texture>(width, height, pixels, repeats);
}

// Index 0 is blue, 1 green, 2 red and 3 alpha.
int Channel(uint32_t pixel, int index) { return pixel >> (8 * index) & 255; }

// What the picture must show there, worked out the slow way.
double Expected(const Texture& texture, Vec2 texel, int channel) {
  // The centre of a texel lies at a half, so texel 2.75 becomes 2.25: column 2 counts for three
  // quarters and column 3 for one.
  const double x = texel.x - 0.5, y = texel.y - 0.5;
  const auto at = [&](int column, int row) {
    const auto inside = [&](int value, int size) {
      // The remainder of a negative number is negative, hence the second step: column -1 of 19
      // becomes 18. Without repetition the edge pixel goes on instead.
      return texture.Repeats() ? ((value % size) + size) % size : std::clamp(value, 0, size - 1);
    };
    return Channel(texture.Pixels()[inside(row, texture.Height()) * texture.Width() +
                                    inside(column, texture.Width())],
                   channel);
  };
  // Rounded down, not towards zero: -0.25 has to give column -1, or the weights would leave the
  // range from 0 to 1.
  const int left = static_cast<int>(std::floor(x)), top = static_cast<int>(std::floor(y));
  const double u = x - left, v = y - top;
  return (at(left, top) * (1 - u) + at(left + 1, top) * u) * (1 - v) +
         (at(left, top + 1) * (1 - u) + at(left + 1, top + 1) * u) * v;
}

TEST(SoftwareTarget, ShowsAPictureHoweverItLies) {
  struct Case {
    const char* name;
    Affine place;
    bool repeats;
  };
  const Affine middle = Affine::Move({20.3f, 15.6f});
  const Case cases[] = {
      {"as it is", Affine::Move({7, 5}), false},
      {"between pixels", middle, false},
      {"enlarged", middle * Affine::Scale({1.7f, 2.3f}), false},
      {"reduced", middle * Affine::Scale({0.6f, 0.8f}), false},
      {"mirrored", Affine::Move({40, 30}) * Affine::Scale({-1, -1}), false},
      {"on its side", Affine::Move({40, 5}) * Affine{0, 1, -1, 0, 0, 0}, false},
      {"turned", Affine::Move({30, 4}) * Affine::Rotate(33) * Affine::Scale({1.3f, 0.9f}), false},
      {"partly outside", Affine::Move({-6.4f, -3}) * Affine::Scale({2, 2}), false},
      {"as it is, repeated", Affine::Move({7, 5}), true},
      {"enlarged, repeated", middle * Affine::Scale({1.4f, 1.4f}), true},
      {"turned, repeated", Affine::Move({30, 4}) * Affine::Rotate(-20), true},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.name);
    const TexturePtr texture = Noise(19, 13, one.repeats);
    const Vec2 size{19, 13};
    // Repeated, it begins somewhere inside itself.
    const Vec2 uv = one.repeats ? Vec2{-1.25f, 0.5f} : Vec2{0, 0};
    const Vec2 uvEnd = uv + Vec2{1, 1};
    SoftwareTarget target(64, 48);
    target.Begin({0, 0, 0, 0});
    target.Triangles(texture, Lay(one.place, size, {}, uv, uvEnd), quad, Blend::Normal);

    // Leads from the centre of a pixel back to its place in the picture, so each pixel can be
    // judged without knowing the triangles.
    const Affine back = one.place.Inverse();
    int covered = 0;
    for (int y = 0; y < 48; ++y) {
      for (int x = 0; x < 64; ++x) {
        const Vec2 texel = back * Vec2{x + 0.5f, y + 0.5f};
        // The distance to the nearest edge, in texels; negative means outside.
        const float rim = std::min({texel.x, texel.y, size.x - texel.x, size.y - texel.y});
        // Which side of the edge a pixel falls on is another test's concern.
        if (std::abs(rim) < 0.02f) continue;
        const uint32_t drawn = target.Pixels()[y * 64 + x];
        if (rim < 0) {
          ASSERT_EQ(drawn, 0u) << x << ", " << y;
          continue;
        }
        ++covered;
        // A difference of up to 6 out of 255 is allowed for the coarser steps of fast drawing.
        for (int channel = 0; channel < 4; ++channel)
          ASSERT_NEAR(Channel(drawn, channel), Expected(*texture, texel + uv * size, channel), 6)
              << x << ", " << y << " channel " << channel;
      }
    }
    // Guards against a case that passes because hardly anything was drawn. The reduced picture
    // covers the least of those wholly inside, about 118 pixels.
    EXPECT_GT(covered, 100);
  }
}

TEST(SoftwareTarget, NeighboursNeitherOverlapNorLeaveGaps) {
  // A plane cut into triangles, half clear: any pixel drawn twice or not at all would stand out.
  for (const float angle : {0.f, 17.f, 45.f, 90.f, 121.3f}) {
    // The plane reaches at least 71 from the middle in each direction, while the corners of the
    // target are 70.7 away. So it covers every pixel at any angle.
    const Affine place =
        Affine::Move({50, 50}) * Affine::Rotate(angle) * Affine::Scale({9.5f, 7.25f});
    std::vector<DrawVertex> corners;
    std::vector<uint16_t> indices;
    for (int row = 0; row <= 20; ++row)
      for (int column = 0; column <= 20; ++column) {
        // Moves odd rows sideways and two of three columns downwards, so the edges do not all run
        // straight.
        const Vec2 wave{row % 2 ? 0.3f : 0, column % 3 ? 0.2f : 0};
        corners.push_back({place * (Vec2{column - 10.f, row - 10.f} + wave), {}, {1, 1, 1, 0.5f}});
        // The last row and column only lend their corners to the cells before them.
        if (row == 20 || column == 20) continue;
        const int at = row * 21 + column;
        // One row holds 21 corners, so at + 21 lies below and at + 22 below to the right. Both
        // triangles of a cell share the line between at and at + 22.
        for (const int index : {at, at + 1, at + 22, at + 22, at + 21, at})
          indices.push_back(static_cast<uint16_t>(index));
      }
    SoftwareTarget target(100, 100);
    target.Begin({0, 0, 0, 1});
    target.Triangles(Texture::White(), corners, indices, Blend::Normal);
    // White at half strength over black gives 0x80 once. Missed it would be 0, drawn twice about
    // 0xC0.
    for (int i = 0; i < 100 * 100; ++i)
      ASSERT_EQ(target.Pixels()[i], 0xff808080) << angle << " degrees, pixel " << i;
  }
}

TEST(SoftwareTarget, MixesColoursWithWhatLiesBelow) {
  const auto draw = [](Color below, Color color, Blend blend) {
    SoftwareTarget target(5, 1);
    target.Begin(below);
    const auto corners = Lay({}, {5, 1}, color);
    target.Triangles(Texture::White(), corners, quad, blend);
    // Plain colours and pictures take different ways.
    const auto two = std::make_shared<const Texture>(2, 1, std::vector<uint32_t>(2, 0xffffffff));
    const uint32_t plain = target.Pixels()[4];
    target.Begin(below);
    target.Triangles(two, corners, quad, blend);
    EXPECT_EQ(target.Pixels()[4], plain);
    return plain;
  };
  const Color grey{0.4f, 0.4f, 0.4f, 1}, none{0, 0, 0, 0};
  EXPECT_EQ(draw(grey, {1, 0, 0, 1}, Blend::Normal), 0xffff0000);
  // Red is 51 + 0.8 * 102 = 132.6, rounded to 0x85; the others keep 0.8 * 102 = 81.6, rounded to
  // 0x52.
  EXPECT_EQ(draw(grey, {1, 0, 0, 0.2f}, Blend::Normal), 0xff855252);
  // On an empty ground the colour stays multiplied by its alpha: 51 for both.
  EXPECT_EQ(draw(none, {1, 0, 0, 0.2f}, Blend::Normal), 0x33330000u);
  // Red stops at 255, green becomes 102 + 51 = 153, which is 0x99.
  EXPECT_EQ(draw(grey, {1, 0.2f, 0, 1}, Blend::Add), 0xffff9966);
  // Adding leaves the alpha below as it was, here 0.
  EXPECT_EQ(draw(none, {1, 0, 0, 0.2f}, Blend::Add), 0x00330000u);
  EXPECT_EQ(draw(grey, {1, 1, 1, 0}, Blend::Normal), 0xff666666);
  // Values outside 0 to 1 are cut to that range, which gives opaque red.
  EXPECT_EQ(draw({0, 0, 0, 1}, {5, -1, 0, 2}, Blend::Normal), 0xffff0000);
}

TEST(SoftwareTarget, ColoursRunFromCornerToCorner) {
  SoftwareTarget target(256, 2);
  target.Begin({0, 0, 0, 1});
  Corners corners = Lay({}, {256, 2});
  // Only the right side changes, so red falls from 255 to 0 over 256 pixels, by one each.
  corners[1].color = corners[2].color = {0, 1, 1, 1};
  target.Triangles(Texture::White(), corners, quad, Blend::Normal);
  for (int x = 0; x < 256; ++x) ASSERT_NEAR(Channel(target.Pixels()[x], 2), 255 - x, 1) << x;
}

TEST(SoftwareTarget, AMaskCutsItsLayerOnly) {
  SoftwareTarget target(8, 1);
  target.Begin({0, 0, 1, 1});
  const auto fill = [&](float from, float to, Color color) {
    target.Triangles(Texture::White(), Lay(Affine::Move({from, 0}), {to - from, 1}, color), quad,
                     Blend::Normal);
  };
  // Lays the topmost layer on the one below, but only between from and to; the rest of it is lost.
  const auto pop = [&](float from, float to, Color color = {}) {
    target.PopLayer(Texture::White(), Lay(Affine::Move({from, 0}), {to - from, 1}, color), quad);
  };
  // Twice, as the second time the sheets are used again.
  for (int turn = 0; turn < 2; ++turn) {
    target.Begin({0, 0, 1, 1});
    target.PushLayer();
    fill(0, 6, {1, 0, 0, 1});
    target.PushLayer();
    fill(0, 8, {0, 1, 0, 1});
    // Of the green layer only pixel 3 reaches the red one.
    pop(3, 4);
    target.SetClip(0, 0, 5, 1);
    // The clip ends at 5, so the red in pixel 5 is dropped and the blue ground stays, although the
    // mask would have let it through.
    pop(1, 8, {1, 1, 1, 1});
    target.SetClip(0, 0, 8, 1);
    target.PushLayer();
    fill(6, 8, {1, 1, 1, 1});
    // Pixel 7 gets a fifth of white over blue, 51, 51, 255, and pixel 6 is cut off.
    pop(7, 8, {1, 1, 1, 0.2f});
    const std::vector<uint32_t> expected{0xff0000ff, 0xffff0000, 0xffff0000, 0xff00ff00,
                                         0xffff0000, 0xff0000ff, 0xff0000ff, 0xff3333ff};
    EXPECT_EQ(target.Pixels(), expected);
  }
}

TEST(SoftwareTarget, DrawsNothingOfWhatHasNoPlace) {
  SoftwareTarget target(8, 8);
  target.Begin({});
  const float nan = std::numeric_limits<float>::quiet_NaN(), huge = 1e30f;
  const TexturePtr texture = Noise(4, 4, true);
  // No number, far too big, without width, almost without size, and twice beside the target: each
  // must leave the white ground untouched.
  for (const Affine& place :
       {Affine::Move({nan, 0}), Affine::Move({huge, -huge}), Affine::Scale({0, 5}),
        Affine::Scale({1e-20f, 1e-20f}), Affine::Move({100, 3}), Affine::Move({3, -100})})
    target.Triangles(texture, Lay(place, {4, 4}), quad, Blend::Normal);
  // A clip of negative width lets nothing through.
  target.SetClip(6, 6, -3, 4);
  target.Triangles(texture, Lay({}, {8, 8}), quad, Blend::Normal);
  EXPECT_EQ(target.Pixels(), std::vector<uint32_t>(64, 0xffffffff));

  // What covers far more than the picture is no fault.
  target.SetClip(-5, -5, 100, 100);
  target.Triangles(Texture::White(), Lay(Affine::Move({-1e6f, -1e6f}), {2e6f, 2e6f}, {0, 0, 0, 1}),
                   quad, Blend::Normal);
  EXPECT_EQ(target.Pixels(), std::vector<uint32_t>(64, 0xff000000));
}

// Large pictures are shared among threads, small pieces of them are not.
TEST(SoftwareTarget, DrawsTheSameAtOnceAsPieceByPiece) {
  constexpr int size = 400, pieces = 10;
  const TexturePtr texture = Noise(40, 30, false);
  // Draws the same 60 pictures on each call. The subtraction brings x back into the target: for 8
  // it is 424 - 400 = 24.
  const auto draw = [&](SoftwareTarget& target) {
    for (int i = 0; i < 60; ++i)
      target.Triangles(texture,
                       Lay(Affine::Move({i * 53.f - i * 53 / size * size, i * 6.f}) *
                               Affine::Rotate(i * 17.f) * Affine::Scale({3.3f, 3.1f}),
                           {40, 30}, {1, 1, 1, i % 3 ? 1 : 0.5f}),
                       quad, i % 4 ? Blend::Normal : Blend::Add);
  };
  SoftwareTarget whole(size, size), pieced(size, size);
  whole.Begin({});
  draw(whole);
  pieced.Begin({});
  // Begin is called once before the loop, as it would clear the strips already done. Each pass
  // repeats all drawings but lets only 40 rows through, so triangles are cut at every border and
  // must still give the same pixels.
  for (int piece = 0; piece < pieces; ++piece) {
    pieced.SetClip(0, piece * size / pieces, size, size / pieces);
    draw(pieced);
    pieced.End();
  }
  EXPECT_EQ(whole.Pixels(), pieced.Pixels());
}

// Where only that piece has changed, it fits what stands around it.
TEST(SoftwareTarget, APieceDrawnAgainLooksAsWithinTheWhole) {
  constexpr int width = 1500, height = 8;
  // One column too many to lie on pixels of their own.
  const TexturePtr wide = Noise(width + 1, height, false);
  const auto draw = [&](SoftwareTarget& target, const Color& dot) {
    target.Begin({});
    // Squeezes 1501 columns into 1500 pixels, so nearly each pixel mixes two texels in its own
    // proportion. A piece that began its steps across the picture elsewhere would round
    // differently.
    target.Triangles(wide, Lay(Affine::Scale({width / (width + 1.f), 1}), {width + 1, height}),
                     quad, Blend::Normal);
    target.Triangles(Texture::White(), Lay(Affine::Move({width - 1, 0}), {1, 1}, dot), quad,
                     Blend::Normal);
    target.End();
  };
  SoftwareTarget kept(width, height), anew(width, height);
  draw(kept, {1, 0, 0, 1});
  // Only the dot in the last column differs from the picture before, so little needs to be drawn
  // again, and it must match a target that was drawn once.
  draw(kept, {0, 1, 0, 1});
  draw(anew, {0, 1, 0, 1});
  EXPECT_EQ(kept.Pixels(), anew.Pixels());
}

TEST(SoftwareTarget, DrawsAnewOnlyWhereThePictureIsAnother) {
  SoftwareTarget target(512, 128);
  const auto drawnFor = [&](float x) {
    target.Begin({0, 0, 0, 1});
    target.Triangles(Texture::White(), Lay(Affine::Move({x, 40}), {20, 10}), quad, Blend::Normal);
    target.End();
    int pixels = 0;
    // Adds up the areas that the last picture reports as changed.
    for (const auto& strip : target.Changed()) pixels += strip.area.Width() * strip.area.Height();
    return pixels;
  };
  constexpr int tile = PictureTiles::width * PictureTiles::height;
  // The first picture has nothing to be compared with, so all of it counts as changed.
  EXPECT_EQ(drawnFor(10), 512 * 128);
  EXPECT_EQ(drawnFor(10), 0);
  EXPECT_EQ(drawnFor(400), 2 * tile) << "where it was, and where it is";
  // The old place has to be black again, not merely reported as changed.
  EXPECT_EQ(Channel(target.Pixels()[45 * 512 + 15], 0), 0);
  EXPECT_EQ(Channel(target.Pixels()[45 * 512 + 405], 0), 255);
}

}  // namespace

#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/draw/Texture.h"
#include "engine/driver/Driver.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"

namespace {

// A screen of one pixel a unit, black where nothing is.
class LookTest : public testing::Test {
 protected:
  LookTest() { canvas.Add<Canvas>(); }

  SceneObject& Make(std::string_view xml) {
    Assets::Define("templates", "Tested", xml);
    return Template("Tested").Make(&canvas);
  }
  // From the middle of the screen.
  uint32_t PixelAt(int right, int up) {
    const auto picture = game.Picture();
    return picture->Pixels()[static_cast<size_t>((960 - 1 - up) * 1080 + 540 + right)] & 0xFFFFFF;
  }

  Driver game{{}, {1080, 1920}};
  SceneObject& canvas = SceneObject::Create("canvas");
};

TEST_F(LookTest, AHalfFullGaugeHasBothItsRoundEnds) {
  const auto gauge = Make("<Image sprite='gauge_fill' width='400' height='28'/>").Find<Image>();
  const auto isThere = [&](int right, int up) { return PixelAt(right, up) != 0; };
  EXPECT_TRUE(isThere(195, 0));
  gauge->fill = 0.5f;
  EXPECT_TRUE(isThere(-5, 0));
  EXPECT_FALSE(isThere(-2, 12)) << "its corner is round";
  EXPECT_FALSE(isThere(5, 0));
  // Too short for two ends, it shows a piece of the first.
  gauge->fill = 0.025f;
  EXPECT_TRUE(isThere(-192, 0));
  EXPECT_FALSE(isThere(-188, 0));
  gauge->fillFrom = FillFrom::right;
  EXPECT_TRUE(isThere(192, 0));
  EXPECT_FALSE(isThere(-192, 0));
}

TEST_F(LookTest, AButtonWithoutClicksIsDarkerOrShowsItsGreySprite) {
  const auto grey = Make("<Button sprite='button_gray' width='300' height='110'/>").Find<Button>();
  const uint32_t greyPixel = PixelAt(100, 0);
  grey->Owner().DestroyNow();
  const auto button =
      Make("<Button sprite='button_green' width='300' height='110'/>").Find<Button>();
  const uint32_t green = PixelAt(100, 0);
  button->SetInteractable(false);
  EXPECT_LT(PixelAt(100, 0) & 0xFF00, green & 0xFF00);
  button->greySprite = Sprites::Get("button_gray");
  EXPECT_EQ(PixelAt(100, 0), greyPixel);
  button->SetInteractable(true);
  EXPECT_EQ(PixelAt(100, 0), green);
}

TEST_F(LookTest, AGreyPictureIsAsBrightAsItsColoursAndTakesATint) {
  const auto image = Make("<Image sprite='button_green' width='300' height='110'/>").Find<Image>();
  const uint32_t green = PixelAt(100, 0);
  image->isGrey = true;
  const uint32_t grey = PixelAt(100, 0) & 255;
  EXPECT_EQ(PixelAt(100, 0), grey * 0x10101);
  EXPECT_GT(grey, green & 255);
  EXPECT_LT(grey, green >> 8 & 255);
  image->color = {1, 0, 0};
  EXPECT_EQ(PixelAt(100, 0), grey << 16);
  image->color = {};
  image->isGrey = false;
  EXPECT_EQ(PixelAt(100, 0), green);
}

TEST_F(LookTest, AShadowLiesBesideItsLetters) {
  const auto text = Make("<Text text='l' size='400' bold='true' color='#00ff00'/>").Find<Text>();
  ASSERT_EQ(PixelAt(0, 0), 0x00FF00u);
  ASSERT_EQ(PixelAt(100, 0), 0u);
  text->shadow = {100, 0};
  text->shadowColor = {1, 0, 0};
  EXPECT_EQ(PixelAt(0, 0), 0x00FF00u);
  EXPECT_EQ(PixelAt(100, 0), 0xFF0000u);
  text->shadow = {5, 0};
  EXPECT_EQ(PixelAt(0, 0), 0x00FF00u) << "it lies below them";
}

}  // namespace

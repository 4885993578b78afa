/*
 * Checks in which order things of a scene are painted and how they fade together. Each scene is
 * written as markup, run in a Driver of its own and judged by the one pixel in the middle, where
 * all shapes overlap. So the colour found there tells who lies in front, or how layers were mixed.
 */
#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/driver/Driver.h"

namespace {

// What stands in the middle of the picture of a scene.
uint32_t MiddleOf(std::string_view scene) {
  Driver game({}, {90, 160});
  Assets::Define("scenes", "Drawn",
                 "<Scene><Camera background='#000000'/>" + std::string(scene) + "</Scene>");
  Scenes::Load("Drawn");
  // The first frame builds the scene, the second runs its start hooks.
  game.Run(2 * Driver::frameTime);
  // Row 80 of 160, column 45 of 90; the alpha is cut off so that plain colours can be compared.
  return game.Picture()->Pixels()[80 * 90 + 45] & 0xFFFFFF;
}

}  // namespace

TEST(Renderer, LayersThenOrdersThenTheTreeDecideWhoLiesInFront) {
  // Hands back the former layers, which hold for the whole program and are put back at the end.
  auto layers = Renderer::SetSortingLayers({"Ground", "Units"});
  const struct {
    const char* red;
    const char* green;
    uint32_t front;
  } cases[] = {{"", "", 0x00FF00},
               {"sortingOrder='1'", "", 0xFF0000},
               {"sortingOrder='9'", "sortingLayer='Units'", 0x00FF00},
               {"position='0 0 -1'", "", 0xFF0000}};
  // With all else equal the later one, green, is in front. A higher order lifts red, a higher
  // layer beats even order 9, and a smaller z brings red forward again.
  for (const auto& one : cases) {
    const auto circle = [](const char* color, const std::string& more) {
      return "<SpriteView sprite='circle' color='" + std::string(color) + "' " + more + "/>";
    };
    EXPECT_EQ(MiddleOf(circle("#ff0000", one.red) + circle("#00ff00", one.green)), one.front)
        << one.red << one.green;
  }
  Renderer::SetSortingLayers(std::move(layers));
}

TEST(Renderer, AGroupLiesBeforeOrBehindOthersAsAWhole) {
  const auto group = [](const char* order, const char* color, const char* shadow) {
    return "<FieldGroup sortingOrder='" + std::string(order) +
           "'><SpriteView size='50 50' color='" + color +
           "'/><SpriteView size='50 50' sortingOrder='" + shadow +
           "' color='#0000ff'/></FieldGroup>";
  };
  // A bar far in front of its own wolf is not before another wolf.
  EXPECT_EQ(MiddleOf(group("0", "#ff0000", "99") + group("1", "#00ff00", "-1")), 0x00FF00u);
  // The other way round: the blue with order 1 covers green inside its own group, but that group,
  // though later in the tree, still lies behind the one with order 2.
  EXPECT_EQ(MiddleOf(group("2", "#ff0000", "-99") + group("1", "#00ff00", "1")), 0xFF0000u);
}

TEST(Renderer, WhatIsComposedFadesAsOneThing) {
  // If each part faded by itself, the blue would shine through the red and give 0x800040.
  const uint32_t halfRed = 0x800000;
  EXPECT_EQ(MiddleOf("<FieldGroup alpha='0.5'><SpriteView size='50 50' color='#0000ff'/>"
                     "<SpriteView size='50 50' color='#ff0000'/></FieldGroup>"),
            halfRed);
  EXPECT_EQ(MiddleOf("<Canvas><Image color='#0000ff' anchor='fill' alpha='0.5'>"
                     "<Image color='#ff0000' anchor='fill'/></Image></Canvas>"),
            halfRed);
  // The leg that the body hides stays hidden.
  Assets::Define("skeletons", "blot",
                 "<skeleton><bone name='body'/><slot name='body' sprite='circle' color='#0000ff'/>"
                 "<slot name='leg' bone='body' sprite='circle' color='#ff0000'/></skeleton>");
  EXPECT_EQ(MiddleOf("<Skeleton data='blot' color='#ffffff80'/>"), halfRed);
}

TEST(Renderer, ASceneIsPaintedByTheTimeItIsLoaded) {
  // Counts how often a picture is begun; more than once means that the renderer had to start over.
  struct Counting : SoftwareTarget {
    using SoftwareTarget::SoftwareTarget;
    void Begin(Color clear) override {
      ++begun;
      SoftwareTarget::Begin(clear);
    }
    int begun = 0;
  };
  // In a colour that no other test has asked for.
  Assets::Define("skeletons", "new",
                 "<skeleton><bone name='head'/><slot name='head' sprite='wolf#head' "
                 "color='#123456'/></skeleton>");
  Assets::Define("scenes", "Drawn",
                 "<Scene><Camera/><Skeleton data='new' scale='1.5'/><Canvas/></Scene>");
  // The scene and skeleton must be defined before this, as the driver loads the scene by name. No
  // frame is run afterwards, so the first drawing has to find everything ready.
  Driver game("Drawn", {270, 480});
  Counting target(270, 480);
  Renderer::Draw(target);
  EXPECT_EQ(target.begun, 1) << "the first frame lacked a picture";
}

TEST(Renderer, ACanvasLiesOverTheFieldAndDrawsWhatSitsBesideItOnce) {
  EXPECT_EQ(MiddleOf("<Canvas><Image color='#0000ff' anchor='fill'/></Canvas>"
                     "<SpriteView sprite='circle' color='#ff0000'/>"),
            0x0000FFu);
  // Half white over black is 0x80; drawn twice it would be about 0xC0.
  const uint32_t half = MiddleOf("<Image color='#ffffff80'><add><Canvas/></add></Image>");
  EXPECT_NEAR(half & 0xFF, 0x80, 1);
}

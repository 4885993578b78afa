#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"

namespace {

// Two popups that look alike, the second over the first.
class DriverTest : public testing::Test {
 protected:
  DriverTest() {
    canvas.Add<Canvas>();
    Assets::Define("templates", "Popup",
                   "<Image color='#000000a0' anchor='fill' layout='column'>"
                   "<Button name='close' text='Close' width='200' height='100'/>"
                   "<Button name='items' repeat='3' width='200' height='100'/></Image>");
    for (const char* name : {"lower", "upper"}) {
      SceneObject& popup = Template("Popup").Make(&canvas);
      popup.SetName(name);
      for (const auto& button : popup.FindAllBelow<Button>())
        button->onClick += [this, name, &object = button->Owner()] {
          tapped = name + ("/" + object.Name()) + std::to_string(object.SiblingIndex());
        };
    }
  }
  std::string Tap(std::string_view name) {
    try {
      tapped = "nothing";
      game.Tap(name);
      return tapped;
    } catch (const std::runtime_error& error) {
      return error.what();
    }
  }

  Driver game;
  SceneObject& canvas = SceneObject::Create("canvas");
  std::string tapped;
};

TEST_F(DriverTest, AFingerFindsWhatItCanReachOrSaysWhyNot) {
  EXPECT_EQ(Tap("close"), "upper/close0");
  EXPECT_EQ(Tap("upper/items"), "upper/items1");
  EXPECT_EQ(Tap("upper/items[2]"), "upper/items3");
  EXPECT_EQ(Tap("items[4]"), "upper/items2") << "counted through the scene";
  EXPECT_EQ(Tap("canvas/upper/label"), "upper/close0") << "a label is part of its button";
  EXPECT_EQ(Tap("lower/close"),
            "\"lower/close\" cannot be touched: \"canvas/upper/close\" lies over it");
  EXPECT_EQ(Tap("items[6]"), "there is no \"items[6]\" in the scene");

  game.Find("upper").SetActive(false);
  EXPECT_EQ(Tap("close"), "lower/close0");
  EXPECT_EQ(Tap("upper/close"), "\"upper/close\" is not on the screen to be tapped");
  EXPECT_TRUE(game.IsShown("close"));
  EXPECT_FALSE(game.IsShown("upper/close"));
  EXPECT_FALSE(game.IsShown("lower/nothing"));
}

}  // namespace

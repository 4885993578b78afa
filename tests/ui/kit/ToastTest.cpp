#include "engine/core/Scenes.h"
#include "game/fronts/ToastMessageConnector.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

class Toasts : public ScreenTest {
 protected:
  void Say(int from, int to) {
    for (int number = from; number <= to; ++number)
      ToastMessageConnector::Message(std::to_string(number));
  }
  // What can be read, from the foot upwards.
  std::string Seen() {
    std::map<float, std::string> seen;
    for (int item = 0; item < 5; ++item) {
      const std::string name = "items[" + std::to_string(item) + "]";
      SceneObject& toast = game.Find(name);
      if (toast.IsActive()) seen[toast.LocalPosition().y] = game.Label(name);
    }
    std::string text;
    for (const auto& [height, words] : seen) text += words;
    return text;
  }
};

TEST_F(Toasts, MessagesComeHalfASecondApartAndTheNewestStandsAtTheFoot) {
  Say(1, 3);
  EXPECT_EQ(Seen(), "1");
  game.Run(0.4);
  EXPECT_EQ(Seen(), "1");
  game.Run(0.2);
  EXPECT_EQ(Seen(), "21");
  game.Run(0.5);
  EXPECT_EQ(Seen(), "321");
  game.Run(1);
  EXPECT_EQ(Seen(), "32") << "each stays for two seconds";
  game.Run(2);
  EXPECT_EQ(Seen(), "");
}

TEST_F(Toasts, CanBeReadNearlyToTheEnd) {
  Say(1, 1);
  game.Run(1.4);
  EXPECT_GT(game.Find("items[0]").Alpha(), 0.8f);
  game.Run(0.5);
  EXPECT_LT(game.Find("items[0]").Alpha(), 0.5f) << "it fades away nevertheless";
}

TEST_F(Toasts, ThoseWithoutAPlaceWaitAndNoneIsLost) {
  Say(1, 8);
  std::string last;
  for (int tenth = 0; tenth < 80; ++tenth) {
    game.Run(0.1);
    const std::string seen = Seen();
    if (!seen.empty() && (last.empty() || last.back() != seen.front())) last += seen.front();
  }
  EXPECT_EQ(last, "12345678");
}

TEST_F(Toasts, WhatIsSaidAgainStandsAnewAndNeverTwice) {
  for (int tap = 0; tap < 10; ++tap) {
    Say(1, 2);
    game.Run(0.6);
    EXPECT_EQ(Seen(), "21");
  }
  game.Run(1.3);
  EXPECT_EQ(Seen(), "21");
  game.Run(0.2);
  EXPECT_EQ(Seen(), "");
}

TEST_F(Toasts, InABattleTheyStandAboveTheSkills) {
  Assets::Define("scenes", "NormalStage",
                 "<Scene><Canvas><Use template='ToastMessage'/></Canvas></Scene>");
  Say(1, 1);
  const float inHub = game.Find("items").LocalPosition().y;
  Scenes::Load("NormalStage");
  game.Run(0.1);
  Say(2, 2);
  EXPECT_EQ(game.Find("items").LocalPosition().y, inHub + 640);
}

}  // namespace

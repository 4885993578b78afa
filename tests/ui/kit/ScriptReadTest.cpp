#include "engine/core/Time.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/text/ScriptRead.h"

namespace {

class Typewriter : public ScreenTest {
 protected:
  std::string Shown() const {
    const std::string text = read.text->GetText();
    return text.substr(0, text.find("<unread>"));
  }

  ScriptRead& read = Make<ScriptRead>("<ScriptRead><Text id='text'/></ScriptRead>");
  int done = 0;
};

TEST_F(Typewriter, TypesALetterATimeThoughTimeStandsStill) {
  Time::SetScale(0);
  read.Set().SetComplete([this] { ++done; }).StartRead("늑대<br><color=#ff0000>!</color> \n");
  std::vector<std::string> seen{Shown()};
  for (int frame = 0; frame < 40; ++frame) {
    game.Frame();
    if (Shown() != seen.back()) seen.push_back(Shown());
  }
  // Nobody sees how a tag is typed, nor blanks at the end.
  const std::string line = "늑대<br><color=#ff0000>!";
  EXPECT_EQ(seen, (std::vector<std::string>{"", "늑", "늑대", line, line + "</color>"}));
  EXPECT_EQ(done, 1);
}

TEST_F(Typewriter, NoWordMovesWhileItIsRead) {
  Box& box = Box::Of(read.text->Owner());
  box.width = 300;
  read.text->wrap = true;
  read.Set().StartRead("A story that takes <color=#ff0000>several</color> lines");
  game.Run(0.25);
  EXPECT_EQ(game.Label("text"), "A ");
  const Rect place = read.text->Covered();
  game.Run(6);
  EXPECT_EQ(game.Label("text"), "A story that takes several lines");
  EXPECT_EQ(read.text->Covered(), place);
}

TEST_F(Typewriter, IsNoSlowerThanItWasTold) {
  for (const double interval : {0.1, 0.03}) {
    read.Set().SetInterval(interval).SetComplete([this] { ++done; });
    read.StartRead(std::string(30, 'x'));
    game.Run(30 * interval - 0.05);
    EXPECT_EQ(done, 0);
    game.Run(0.1);
    EXPECT_EQ(std::exchange(done, 0), 1) << interval;
  }
  // The player comes back after a minute.
  read.Set().StartRead("A long story");
  game.Frame(60);
  game.Run(0.15);
  EXPECT_EQ(Shown(), "A l");
}

TEST_F(Typewriter, ATapShowsTheRestAndMoreCanFollowBelow) {
  read.Set().SetComplete([this] { ++done; }).StartRead("A long story");
  read.AddRead("not yet").StartRead("nor this");
  read.SetFast(true);
  game.Run(0.12);
  EXPECT_EQ(Shown(), "A long story");
  EXPECT_EQ(done, 1);
  read.AddRead("The end");
  EXPECT_EQ(Shown(), "A long story<br>The end");
  EXPECT_EQ(done, 2);

  read.Set().StartRead("Once more");
  game.Run(0.15);
  read.Set().StartRead("Other words");
  game.Run(0.15);
  EXPECT_EQ(Shown(), "O") << "the text before is no longer typed";
  read.Owner().SetActive(false);
  game.Run(1);
  EXPECT_EQ(Shown(), "O");
}

}  // namespace

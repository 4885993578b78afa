/*
 * Makes objects from templates, switches them off and reads from the log which sounds were due, in
 * order.
 */
#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/driver/Driver.h"

// None of the sounds has a clip, so that each is told when it would be heard.
TEST(SoundsOfThings, AreHeardWhenTheyComeAndGo) {
  Driver game;
  Assets::Define("templates", "Door", R"(<ActiveSound inactiveSoundName="Slam"/>)");
  Assets::Define("templates", "Bell", R"(<ActiveSoundExpansion>
      <activeSoundList fileName="Ding"/><activeSoundList fileName="Dong" delay="0.5"/>
      </ActiveSoundExpansion>)");
  const LogCapture log;
  const auto heard = [&] {
    std::string names;
    // The name is the last word of a log line; a line without a space would be taken whole, since
    // npos + 1 is 0.
    for (const auto& line : log.Lines()) names += line.text.substr(line.text.rfind(' ') + 1) + " ";
    return names;
  };
  SceneObject& door = Template("Door").Make();
  EXPECT_EQ(heard(), "");
  door.SetActive(false);
  EXPECT_EQ(heard(), "Slam ");
  SceneObject& bell = Template("Bell").Make();
  bell.SetActive(false);
  EXPECT_EQ(heard(), "Slam Ding ");
  // Dong waits 0.5 s and still comes, although the bell was switched off before.
  game.Run(0.6);
  EXPECT_EQ(heard(), "Slam Ding Dong ");
}

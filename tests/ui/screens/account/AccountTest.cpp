#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Answers.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/system/Device.h"
#include "engine/text/MarkedText.h"
#include "game/scenes/LoadingManager.h"
#include "game/server/identity/GoogleSignInManager.h"
#include "game/settings/GameSetting.h"
#include "game/text/StringUtil.h"
#include "server/database/SqliteStore.h"
#include "server/program/Operator.h"
#include "tests/game/server/OnlineGame.h"
#include "tests/ui/kit/ScreenTest.h"

namespace {

std::string Words(const char* key) {
  return MarkedText(Tandrel::StringUtil::GetString(key)).Plain();
}

// Where no game has begun yet, as on the title.
class AccountSheets : public ScreenTest {
 protected:
  AccountSheets() {
    FirebaseManager::Instance().InitFirebase().Forget();
    game.Run(0.2);
  }
  void Ask() {
    GoogleSignInManager::Instance()
        .Login([this] { outcome = "no"; }, [this] { outcome = "yes"; })
        .Forget();
    game.Run(0.5);
  }
  void Fill(const char* field, const char* text) {
    game.Tap(field);
    game.Type(text);
  }
  void Enter() {
    game.Tap("enter");
    game.Run(0.2);
  }

  std::string outcome;
};

}  // namespace

TEST_F(AccountSheets, KeepWhatWasTypedUntilItIsRight) {
  LoadingManager::Instance().Show(false);
  Ask();
  game.Tap("tabs[1]");
  Fill("email", "pip");
  Fill("password", "<short>");
  Enter();
  EXPECT_EQ(game.Label("emailFault"), Words("account_no_email"));
  Fill("email", "@example.com");
  Enter();
  EXPECT_EQ(game.Label("emailFault"), "");
  EXPECT_EQ(game.Label("passwordFault"), Words("account_weak_password"));
  EXPECT_EQ(game.Label("password/typed"), "•••••••");
  Fill("password", "er");
  Enter();
  EXPECT_EQ(outcome, "yes");
  EXPECT_FALSE(game.IsShown("AccountSheet"));

  Ask();
  game.Tap("tabs[0]");
  Fill("email", "pip@example.com");
  Fill("password", "shorter");
  Enter();
  EXPECT_EQ(game.Label("passwordFault"), Words("account_wrong_password"));
}

TEST_F(AccountSheets, ClosedInAnyWayTellThatHeWouldNot) {
  Ask();
  game.Tap("closeButton");
  game.Run(0.2);
  EXPECT_EQ(std::exchange(outcome, ""), "no");
  Ask();
  Fill("email", "pip");
  game.PressBack();
  EXPECT_TRUE(game.IsShown("AccountSheet")) << "the first only ends his typing";
  game.PressBack();
  game.Run(0.2);
  EXPECT_EQ(outcome, "no");
  EXPECT_FALSE(game.IsShown("AccountSheet"));
}

TEST(GameEndings, StandAboveEverySceneAndSayWhy) {
  Device::Pretend device;
  OnlineGame game("FieldTest");
  Driver& screen = game.Screen();
  DataAsset::Load<GameSetting>("GameSetting")->supportMail = "help@example.com";
  SqliteStore store(game.File("server.db"));
  const std::string player = FirebaseManager::Instance().GetUserId();
  Operator::Run(store, std::vector<std::string>{"block", player, "on"}, Date(2026, 12, 23));
  screen.Run(6);
  EXPECT_EQ(screen.Label("GameEndNotice/text"), Words("popup_network_desc_blacklist"));
  const double time = Time::Game();
  screen.PressBack();
  Scenes::Load("NormalStage");
  screen.Run(1);
  EXPECT_EQ(Time::Game(), time);
  screen.Tap("contact");
  EXPECT_TRUE(device.openedLinks.at(0).starts_with("mailto:help@example.com?subject="));
  EXPECT_NE(device.openedLinks[0].find(player), std::string::npos);
  EXPECT_FALSE(Engine::HasQuit());
  screen.Tap("quit");
  EXPECT_TRUE(Engine::HasQuit());
}

TEST(GameEndings, EachHaveWordsOfTheirOwn) {
  for (const auto& [reason, text] : {std::pair(GameEnd::OtherDevice, "popup_network_desc_login"),
                                     std::pair(GameEnd::Emergency, "title_popup_servercheck_desc"),
                                     std::pair(GameEnd::Blocked, "game_end_blocked"),
                                     std::pair(GameEnd::SignedOut, "popup_error_desc_fail_login"),
                                     std::pair(GameEnd::GoneBack, "game_end_gone_back")}) {
    Driver screen;
    Answers<GameEnds>::Ask({reason});
    screen.Run(0.5);
    EXPECT_EQ(screen.Label("GameEndNotice/text"), Words(text));
    EXPECT_FALSE(screen.IsShown("contact"));
  }
}

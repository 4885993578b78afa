#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/text/Text.h"
#include "framework/time/DateTimeUtil.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/scenes/LoadingManager.h"
#include "server/ServiceLink.h"
#include "server/database/SqliteStore.h"
#include "server/program/Operator.h"
#include "tests/game/server/OnlineGame.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/toast/ToastMessageItem.h"

namespace {

// A service that has gone away.
class SilentLink : public ServiceLink {
 public:
  ServerAnswer Ask(const ServerRequest&) override { return {}; }
};

class MailBox : public testing::Test {
 protected:
  void Begin(SavedGame& game) {
    screen = &game.Screen();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
  }
  void Open() {
    NavigationEvent(nullptr, NavigationEventType::MailBoxPopupOpen, {});
    screen->Run(0.5);
  }
  void Tap(const char* what) { screen->Tap(what), screen->Run(0.5); }
  // What the game has just said in passing.
  std::string Said() {
    for (const auto& toast : screen->Find("ToastMessage").FindAllBelow<ToastMessageItem>())
      if (toast->IsActive()) return toast->textToast->GetText();
    return "";
  }
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }

  Driver* screen = nullptr;
};

}  // namespace

TEST_F(MailBox, LettersAreOpenedOneByOneAndAllAtOnce) {
  OnlineGame game("FieldTest");
  Begin(game);
  SqliteStore store(game.File("server.db"));
  const auto send = [&](const char* item, const char* amount) {
    Operator::Run(store, std::vector<std::string>{"mail", "all", item, amount, "Hello"},
                  DateTimeUtil::Now());
  };
  send("Ruby", "5");
  send("Ruby", "7");
  // Of a newer version of the game.
  send("Ruby", "11");
  store.Run([](Database& database) {
    database.Run("UPDATE mails SET item = 'Moonstone' WHERE amount = '11'", {});
  });
  Open();
  EXPECT_EQ(screen->Label("0/info"), "Hello");
  Tap("0/open");
  EXPECT_LT(Rubies(), 10);
  EXPECT_TRUE(screen->IsShown("Popup_Reward"));
  Tap("btnCancel");
  EXPECT_TRUE(screen->IsShown("1/open"));
  EXPECT_FALSE(screen->IsShown("2/open"));
  Tap("Popup_MailBox/onButton");
  EXPECT_EQ(Rubies(), 300 + 5 + 7);
  Tap("btnCancel");
  EXPECT_TRUE(screen->IsShown("Popup_MailBox/empty"));
}

TEST_F(MailBox, ShowsALetterThatComesWhileItIsOpen) {
  OnlineGame game("FieldTest");
  Begin(game);
  Open();
  Tap("Popup_MailBox/onButton");
  Tap("btnCancel");
  screen->Run(6);
  ASSERT_TRUE(screen->IsShown("Popup_MailBox/empty"));
  SqliteStore store(game.File("server.db"));
  Operator::Run(store, std::vector<std::string>{"mail", "all", "Ruby", "5", "Good morning"},
                DateTimeUtil::Now());
  screen->Run(6);
  EXPECT_EQ(screen->Label("0/info"), "Good morning");
}

TEST_F(MailBox, SaysWhyThereIsNone) {
  {
    SavedGame game("FieldTest");
    Begin(game);
    Open();
    EXPECT_EQ(Said(), "Sign in, and letters will reach you here.");
  }
  OnlineGame game("FieldTest");
  Begin(game);
  const LogCapture quiet;
  FirebaseManager::Instance().Connect(std::make_unique<SilentLink>());
  Open();
  EXPECT_EQ(Said(), "The server isn't answering. Please try again soon.");
  EXPECT_FALSE(LoadingManager::Instance().isShow);
  EXPECT_FALSE(PopupConnector::IsOpen());
}

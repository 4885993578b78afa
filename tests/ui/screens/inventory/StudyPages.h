#pragma once

#include <gtest/gtest.h>

#include "framework/time/DateTimeUtil.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/pages/BaseMenuPageBottom.h"

// A player to whom all is open, and who owns only what the test gives him, before the main page of
// promotions, research and treasures.
class StudyPages : public testing::Test {
 protected:
  enum Tab { Promotions, Research, Treasures };

  StudyPages() {
    DateTimeUtil::SetServerTime(Date(2027, 1, 15, 3, 0));
    Everything::Open();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
  }

  void Open(Tab tab) {
    if (!BottomConnector::IsOpen()) screen->Tap("tabPanel/tabs[1]");
    screen->Run(0.5);
    if (tab != Promotions) screen->Tap("Page_Inventory/tabs[" + std::to_string(tab) + "]");
    screen->Run(0.1);
  }
  // A page that no tab leads to. What is raised there is done as the menu does it.
  void OpenElsewhere(const std::string& page) {
    const auto shown = screen->Show(page).Find<BaseMenuPageBottom>();
    shown->_Show();
    shown->_SetEvent([](const BottomEventDataPtr& data, BottomEventType type) {
      BottomMenuEvent(data, type, {});
    });
    screen->Run(0.1);
  }

  // By the server's clock.
  void Wait(double seconds) {
    DateTimeUtil::SetServerTime(DateTimeUtil::Now() + Duration::OfSeconds(seconds));
    screen->Run(0.5);
  }
  static void SetCount(CurrencyType type, int64_t count) {
    CurrencyModel::Add(type, count - CurrencyModel::GetCount(type), "test");
  }
  // What the last tap was answered with; empty without an answer.
  std::string Toast() {
    screen->Run(0.2);
    std::string text = screen->IsShown("textToast") ? screen->Label("textToast") : "";
    screen->Run(3);
    return text;
  }

  SavedGame game{"FieldTest"};
  Driver* screen = &game.Screen();
};

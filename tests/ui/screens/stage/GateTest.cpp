#include <gtest/gtest.h>

#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/items/InventoryModel.h"
#include "tests/game/SavedGame.h"

TEST(Gate, ATapOnARewardTellsWhatItIsAndLeadsBack) {
  SavedGame game{"FieldTest"};
  Driver& screen = game.Screen();
  screen.Run(1);
  ShortcutModel::Move(ShortcutType::StageGate);
  screen.Run(0.5);
  // Also that of a stage that is still closed.
  for (const char* tile : {"Popup_Stage/scroll/0/boxes[0]", "Popup_Stage/scroll/2/boxes[0]"}) {
    screen.Tap(tile);
    screen.Run(0.5);
    EXPECT_EQ(screen.Label("Popup_GachaGoodsInfo/title"), InventoryModel::GetLocalText("Gold"));
    screen.PressBack();
    screen.Run(0.5);
    EXPECT_TRUE(screen.IsShown("Popup_Stage")) << tile;
  }
}

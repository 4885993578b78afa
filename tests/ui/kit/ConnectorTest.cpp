#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/SkillPanelConnector.h"
#include "game/fronts/StagePanelConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "ui/kit/standard/Popup_Alert.h"

namespace {

TEST(Connectors, WithoutAScreenOnlyWhatThePlayerMissesIsAnErrorAndToldOnce) {
  const Driver game;
  const LogCapture log;
  for (int i = 0; i < 3; ++i) {
    EXPECT_FALSE(SkillPanelConnector::Play(0));
    EXPECT_FALSE(StagePanelConnector::SetGauge(0.5f));
    EXPECT_FALSE(PopupConnector::Refresh());
    EXPECT_FALSE(PopupConnector::IsOpen());
  }
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
  EXPECT_EQ(log.Count(LogLevel::Debug, "SkillPanel is Empty"), 1);
  for (int i = 0; i < 3; ++i) {
    EXPECT_FALSE(PopupConnector::Show<Popup_Alert>());
    EXPECT_FALSE(ToastMessageConnector::Message("Hello"));
  }
  EXPECT_EQ(log.Count(LogLevel::Error, "this scene has no place for popups"), 1);
  EXPECT_EQ(log.Count(LogLevel::Error, "ToastMessage is Empty"), 1);
}

}  // namespace

#pragma once

#include <gtest/gtest.h>

#include "engine/core/Scenes.h"
#include "engine/core/Task.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"

// Drives frames as the game's loop does, without a window and without waiting for anything.
class FrameTest : public testing::Test {
 protected:
  FrameTest() { Time::Reset(true); }
  ~FrameTest() override {
    Scenes::Quit();
    Flow::DestroyForgotten();
    Object::Sweep();
    Scenes::Reset();
    Time::Reset();
  }

  static void Frame(double seconds = 0.02) {
    Time::Advance(seconds);
    Scenes::Start();
    while (Time::TakeFixedStep()) {
      Scenes::FixedUpdate();
      Wait::Run(WaitPhase::FixedStep);
    }
    Scenes::Update();
    Wait::Run(WaitPhase::Frame);
    Scenes::LateUpdate();
    Scenes::Bury();
    Object::Sweep();
  }
  static void Frames(int count, double seconds = 0.02) {
    for (int i = 0; i < count; ++i) Frame(seconds);
  }
};

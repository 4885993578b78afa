#pragma once

#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"

// Plays the game's frames for all that moves by itself.
class MotionTest : public testing::Test {
 protected:
  void SetUp() override { Time::Reset(true); }
  void TearDown() override {
    Scenes::Quit();
    Flow::DestroyForgotten();
    Tween::Reset();
    Object::Sweep();
    Scenes::Reset();
    Assets::Reset();
    Time::Reset();
  }

  virtual void Frame(double seconds) {
    Time::Advance(seconds);
    Scenes::Start();
    Scenes::Update();
    Wait::Run(WaitPhase::Frame);
    Tween::Run();
    Animator::RunAll();
    Scenes::LateUpdate();
    Scenes::Bury();
  }
  void Frames(int count, double seconds) {
    for (int i = 0; i < count; ++i) Frame(seconds);
  }
};

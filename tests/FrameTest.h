/*
 * Starts the engine before each test and ends it afterwards, and lets a test move time on by fixed
 * steps: fifty default frames make one second.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"

// Plays frames without a screen.
class FrameTest : public testing::Test {
 protected:
  FrameTest() { Engine::Begin(true); }
  ~FrameTest() override { Engine::End(); }

  static void Frame(double seconds = 0.02) { Engine::Frame(seconds); }
  static void Frames(int count, double seconds = 0.02) {
    for (int i = 0; i < count; ++i) Frame(seconds);
  }
};

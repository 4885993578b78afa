#pragma once

// The order in which everything happens in a frame, whoever drives it: a window, a test or a
// script.
class Engine {
 public:
  // All that belongs to a run starts anew (engine/core/PerRun.h). With `isManual` the clocks move
  // only with the frames, so that nobody has to wait for them, and chance repeats itself: the same
  // run ends the same way.
  static void Begin(bool isManual);
  // One frame, so many seconds after the last one, without its picture.
  static void Frame(double seconds);
  // Everybody hears that the program ends; then all is gone, ready for another run.
  static void End();

  // The game asks to end the program; whoever drives it does so after this frame.
  static void Quit();
  static bool HasQuit();
};

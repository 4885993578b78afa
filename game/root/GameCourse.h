#pragma once

namespace Tandrel {
class GameManager;
}

// What each moment of the game brings to the systems that are built on its rules. The rules say
// that it has come; which systems that concerns, and in what order, stands in
// startup/GameCourse.cpp.
class GameCourse {
 public:
  using Root = Tandrel::GameManager;

  // The root is there, and nothing else yet.
  static void Start(Root& root);
  // So is the scene that it came with.
  static void BeginPlay(Root& root);
  static void Frame(Root& root);
  static void End(Root& root);

  // Once on each Korean day: at midnight while the player plays, or when he comes back.
  static void Day(Root& root, bool isPlaying);
  static void Hour(Root& root);

  static void BackKey();

  // The hub's scene is about to go. Another is there, still covered. It is about to be seen.
  static void LeaveHub();
  static void BeginScene();
  static void ShowScene();
};

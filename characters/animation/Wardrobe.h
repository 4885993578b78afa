#pragma once

#include <string_view>

class Skeleton;
class SpineController;

// Makes a figure look like the player's own people, wherever they are shown:
//
//   Wardrobe::DressAsHero(*figure);
//   Wardrobe::DressAsAlly(*figure, "Colleague3");
//
// A figure that has an animation of its template goes on playing it.
class Wardrobe {
 public:
  // In the costume that he wears.
  static void DressAsHero(Skeleton& figure);
  static void DressAsHero(SpineController& body);
  // In another costume, to look at it.
  static void DressInCostume(Skeleton& figure, std::string_view costume);
  static void DressAsAlly(Skeleton& figure, std::string_view ally);
};

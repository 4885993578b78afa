#pragma once

#include <string>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/draw/WindowTarget.h"

union SDL_Event;
class TextListener;

// Plays the game in a window until the player closes it.
class GameWindow {
 public:
  // The icon is a sprite. Throws, with a sentence for the player, when no window can be opened.
  GameWindow(const std::string& title, const std::string& icon);
  ~GameWindow();
  GameWindow(const GameWindow&) = delete;
  GameWindow& operator=(const GameWindow&) = delete;

  void Play(const std::string& firstScene);

 private:
  // What the player types, to whoever takes it just now.
  void BringText();
  void TakeEvents();
  void Take(const SDL_Event& event);
  void TakePointer(const SDL_Event& event);
  // A dense screen has several pixels in each of the window's own units.
  static Vec2 PixelsPerUnit();
  // The window counts from its upper left, in its own units.
  static Vec2 Pixels(float x, float y);
  void Rest(double frameBegan) const;

  WindowTarget target;
  Ref<TextListener> typing;
  Rect typingArea;
  bool isOpen = true;
};

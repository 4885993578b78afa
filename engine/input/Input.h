#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

// Back is the Escape key, and the back key of a phone. BackTab and Paste are several at once, as
// Shift and Tab.
ENUM(Key, None, Back, Enter, Backspace, Delete, Tab, BackTab, Paste, Space, Left, Right, Up, Down,
     Home, End, Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, A,
     B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, F1, F2, F3, F4, F5,
     F6, F7, F8, F9, F10, F11, F12)

ENUM(InputKind, Press, Move, Release, Cancel, Wheel, KeyDown, KeyUp, Composing, Text)

// Something that the window, or a test, has to tell. Positions are in pixels from the lower left.
struct InputEvent {
  InputKind kind = InputKind::Move;
  // 0 is the mouse; fingers have other numbers.
  int pointer = 0;
  Vec2 position{};
  Vec2 wheel{};
  Key key = Key::None;
  std::string text{};
};

// The mouse or a finger in this frame.
struct Pointer {
  int id = 0;
  Vec2 position{};
  bool isDown = false;
  // In this frame; both for a short tap.
  bool wasPressed = false;
  bool wasReleased = false;
};

// Takes what the player types just now.
class TextListener {
 public:
  virtual ~TextListener() = default;
  virtual void OnText(const std::string& text) = 0;
  // What he is putting together, as a Korean syllable, in place of what it was before. It is no
  // text yet, and may become another.
  virtual void OnComposing(const std::string& text) { static_cast<void>(text); }
  virtual void OnKey(Key key) = 0;
  // Somebody else takes it from now on, or nobody.
  virtual void OnTextEnd() {}
  // In pixels. What an input method offers to choose from stands beside it.
  virtual Rect TypingArea() { return {}; }
};

class Input {
 public:
  static void Push(InputEvent event);
  // Pressed and released, as a player does.
  static void PushTap(Vec2 position, int pointer = 0);

  // For the frame loop: hands all that was pushed to what lies under the pointers.
  static void Run();

  // The mouse, once it has moved, and every finger that touches or just left the screen, in the
  // order in which they came.
  static const std::vector<Pointer>& Pointers();
  // The first finger, or the mouse.
  static Pointer MainPointer();
  // Whether something on a screen canvas lies there, and taps do not reach the field.
  static bool IsOverCanvas(Vec2 position);
  // What the wheel turned in this frame, in steps; up is positive.
  static Vec2 Wheel();

  static bool WasPressed(Key key);

  static void SetTextListener(Ref<TextListener> listener);
  // Whom the window should bring typed text, and a phone its keyboard.
  static const Ref<TextListener>& Typing();
  static bool IsTyping() { return static_cast<bool>(Typing()); }

  // Forgets all pointers and keys.
  static void Reset();
};

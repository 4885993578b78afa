#pragma once

// A component that can be wrong in ways that only the whole template shows.
class Checked {
 public:
  virtual ~Checked() = default;
  // For Assets::Check: tells each fault, and runs nothing of the game.
  virtual void Check() = 0;
};

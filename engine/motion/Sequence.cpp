/*
 * Holds tweens as parts of one state and drives them by its clock. Then, With, Wait and Call all
 * end in Add, which fixes where a part starts and how long the whole lasts; Show later gives each
 * part the time less its start.
 */
#include "engine/motion/Sequence.h"

#include <algorithm>

#include "engine/motion/TweenState.h"

namespace {

class SequenceState : public TweenState {
 public:
  ~SequenceState() override {
    for (const auto& part : parts) {
      // Parts are shared and may outlive the sequence, so none may keep pointing to it.
      part->whole = nullptr;
      part->Kill();
    }
  }

  void Add(std::shared_ptr<TweenState> part, bool isBeside) {
    // After Then with 1 second and With with 3, the next Then starts at 3, behind the longest and
    // not behind the last one added.
    if (!isBeside) latest = end;
    part->whole = this;
    part->start = latest;
    end = std::max(end, latest + part->Length());
    parts.push_back(std::move(part));
  }

  void Rewind() override {
    TweenState::Rewind();
    for (const auto& part : parts) part->Rewind();
  }
  bool IsIdle() const override {
    return std::ranges::all_of(parts, [](const auto& part) { return part->IsIdle(); });
  }
  void YieldTo(const TweenState& newcomer) override {
    for (const auto& part : parts) part->YieldTo(newcomer);
  }

 protected:
  double Round() const override { return end; }
  // One that ends by itself goes on without those who left; an endless one would do so for ever.
  bool IsOrphaned() const override { return !loops && IsIdle(); }

  void Show(double time, bool isBackward) override {
    if (isBackward) {
      // The earliest has the last word.
      for (size_t i = parts.size(); i-- > 0;) parts[i]->ShowAt(time - parts[i]->start);
      return;
    }
    // By index: a callback may add to its own sequence.
    for (size_t i = 0; i < parts.size() && IsRunning(); ++i) {
      // A copy of the pointer, as a callback that adds a part can move the vector's contents.
      const auto part = parts[i];
      // Negative for a part whose start is still to come.
      part->Advance(time - part->start);
    }
  }
  void BeginAgain() override {
    for (const auto& part : parts) part->Rewind();
  }

 private:
  std::vector<std::shared_ptr<TweenState>> parts;
  double latest = 0;
  double end = 0;
};

}  // namespace

Sequence::Sequence() : Tween(std::make_shared<SequenceState>()) {}

Sequence& Sequence::Then(Tween tween) {
  // The cast holds because the constructor put a SequenceState there.
  static_cast<SequenceState&>(*state).Add(std::move(tween.state), false);
  return *this;
}
Sequence& Sequence::With(Tween tween) {
  static_cast<SequenceState&>(*state).Add(std::move(tween.state), true);
  return *this;
}
// The wait is a part itself, so a With after it starts together with the wait.
Sequence& Sequence::Wait(double seconds) { return Then(Tween::Call(seconds, nullptr)); }
Sequence& Sequence::Call(Callback<void()> callback) {
  return Then(Tween::Call(0, std::move(callback)));
}

#include "ui/framework/motion/AnimatorUtil.h"

#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"

namespace {

// A trigger has led to its state by then.
constexpr double settling = 0.01;

Task<> WaitForState(Ref<Animator> anim, double before, Callback<void()> onComplete) {
  if (before > 0) co_await DelayReal(before);
  if (!anim) co_return;
  co_await DelayReal(anim->CurrentLength());
  if (anim) onComplete();
}

}  // namespace

void AnimatorUtil::PlayAnimation(const Ref<Animator>& anim, std::string_view state,
                                 Callback<void()> onComplete) {
  anim->Play(state);
  WaitForState(anim, settling, std::move(onComplete)).Forget();
}

void AnimatorUtil::PlayTrigger(const Ref<Animator>& anim, std::string_view name,
                               Callback<void()> onComplete) {
  anim->SetTrigger(name);
  WaitForState(anim, settling, std::move(onComplete)).Forget();
}

void AnimatorUtil::PlayTriggerImmediatly(const Ref<Animator>& anim, std::string_view name,
                                         Callback<void()> onComplete) {
  anim->SetTrigger(name);
  WaitForState(anim, 0, std::move(onComplete)).Forget();
}

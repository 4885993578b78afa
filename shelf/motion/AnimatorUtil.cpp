#include "shelf/motion/AnimatorUtil.h"

#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"

namespace {

Task<> WaitForState(Ref<Animator> anim, bool isOnItsWay, Callback<void()> onComplete) {
  if (isOnItsWay) {
    // Whenever in a frame the trigger was given, the animator has taken it by then.
    co_await NextFrame();
    co_await NextFrame();
  }
  if (!anim) co_return;
  co_await DelayReal(anim->CurrentLength());
  if (anim) onComplete();
}

}  // namespace

void AnimatorUtil::PlayAnimation(const Ref<Animator>& anim, std::string_view state,
                                 Callback<void()> onComplete) {
  anim->Play(state);
  WaitForState(anim, true, std::move(onComplete)).Forget();
}

void AnimatorUtil::PlayTrigger(const Ref<Animator>& anim, std::string_view name,
                               Callback<void()> onComplete) {
  anim->SetTrigger(name);
  WaitForState(anim, true, std::move(onComplete)).Forget();
}

void AnimatorUtil::PlayTriggerImmediatly(const Ref<Animator>& anim, std::string_view name,
                                         Callback<void()> onComplete) {
  anim->SetTrigger(name);
  WaitForState(anim, false, std::move(onComplete)).Forget();
}

#include "characters/animation/CharacterSpineSO.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

DATA_ASSET(CharacterSpineSO)

void CharacterSpineSO::Set() {
  hasFixedY = randomFixedY.x > 0.1f || fixedYPosition > 0.1f;
  if (!dicActionOrder.empty()) return;
  for (ActionOrder& action : actionOrderList) {
    if (action.spineAnimationName.empty()) continue;
    const auto found =
        std::ranges::find(animationList, action.spineAnimationName, &SpineAnimationData::name);
    if (found != animationList.end())
      action.spineAnimation = &*found;
    else
      Log::Error(EnumName(modeType) +
                 "의 애니메이션을 찾지 못했습니다. : " + action.spineAnimationName);
    dicActionOrder[action.name] = &action;
    if (action.spineAnimationName == "idle" || action.spineAnimationName == "Idle")
      defaultAnimationName = action.spineAnimationName;
  }
}

ActionOrder* CharacterSpineSO::FindAction(std::string_view name) {
  Set();
  return dicActionOrder.Get(name);
}

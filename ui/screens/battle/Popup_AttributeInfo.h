#pragma once

#include "ui/kit/popup/BasePopup.h"

class AnimPlayer;

// Which element beats which. The opener hears Close when time goes on.
class Popup_AttributeInfo : public PopupOf<Popup_AttributeInfo> {
 public:
  Ref<AnimPlayer> anim;
  // Points at the way back, during the lesson.
  Ref<SceneObject> indicator;
  FIELDS_OF(BasePopup, anim, indicator)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;
  // Time goes on at once; it is gone when its animation is over.
  BasePopup& _Hide() override;

  // Whether the player is just being taught about elements.
  static bool IsLesson();
};

#pragma once

#include "engine/content/Template.h"
#include "ui/kit/motion/AnimPlayer.h"
#include "ui/kit/popup/BasePopup.h"

// A popup that folds up when its button closes it, and is gone when that is over. Meanwhile it
// takes no taps. In its frame stands
//
//   <add><AnimPlayer id="anim" isRealTime="true"><infos name="hide"
//   clips="close"/></AnimPlayer></add>
template <class Self>
class FoldingPopupOf : public PopupOf<Self> {
 public:
  Ref<AnimPlayer> anim;
  FIELDS_OF(BasePopup, anim)

  BasePopup& _Show() override {
    // Opened again on its way out: it stays.
    if (anim->IsPlay()) {
      anim->Stop().Set().ResetTrigger("hide").PlayAnimation("open");
      tapStop->Destroy();
    }
    return BasePopup::_Show();
  }
  void OnClickClose() override {
    if (anim->IsPlay()) return;
    tapStop = &Template("TapStop").Make(&this->Owner());
    anim->PlayTrigger("hide", {this, [](FoldingPopupOf& self) { self._Hide(); }});
  }

 private:
  // Over all of it while it folds.
  Ref<SceneObject> tapStop;
};

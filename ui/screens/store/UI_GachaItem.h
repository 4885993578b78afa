#pragma once

#include <optional>

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/motion/Tween.h"
#include "framework/time/TimeUtil.h"
#include "tables/common/GateName.h"
#include "tables/gacha/GachaType.h"
#include "ui/kit/events/BottomEventData.h"

class Button;
class ButtonSet;
class Image;
class Text;
class UI_GachaButton;

// The card of one kind of draws in the store: how far the player has come with it, and the buttons
// to draw.
class UI_GachaItem : public Component {
 public:
  GachaType type = GachaType::None;
  GateName limitType;
  Ref<Text> level;
  Ref<Text> exp;
  Ref<Image> gauge;
  std::vector<Ref<UI_GachaButton>> buttons;
  // Only while there are ads.
  Ref<ButtonSet> adButton;
  Ref<Text> adLabel;
  Ref<Text> adCount;
  // Until the next ad, over the count.
  Ref<Text> coolTime;
  // What a closed one does not show; why it is closed stands there instead.
  Ref<SceneObject> open;
  Ref<Button> lockObj;
  FIELDS(type, limitType, level, exp, gauge, buttons, adButton, adLabel, adCount, coolTime, open,
         lockObj)
  METHODS(OnClickGacha10, OnClickGacha35, OnClickGachaAD, OnClickGachaInfo, OnClickLock)

  BottomCallback onEvent;

  void Refresh();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  // The level, and the part of the way to the next one.
  double Progress() const;
  void ShowProgress(double value);
  void ShowButtons();
  void OnChangeTickets(int64_t, int64_t, std::string_view) { ShowButtons(); }
  void ShowAd();
  void ShowCoolTime();
  void RaiseEvent(BottomEventType event);

  void OnClickGacha10() { RaiseEvent(BottomEventType::GachaTen); }
  void OnClickGacha35() { RaiseEvent(BottomEventType::GachaThirtyfive); }
  void OnClickGachaAD() { RaiseEvent(BottomEventType::GachaAD); }
  void OnClickGachaInfo() { RaiseEvent(BottomEventType::GachaInfo); }
  void OnClickLock();

  // What the gauge shows; it runs on from there.
  double shown = 0;
  Tween running;
  CancelSource token;
  std::optional<Tandrel::TimeUtil> timer;
};

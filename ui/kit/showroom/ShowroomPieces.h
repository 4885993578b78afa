#pragma once

#include <vector>

#include "engine/core/Component.h"

class ChangeText;
class PriceText;

// Buttons, texts and switches, and the popups that ask and tell.
class ShowroomPieces : public Component {
 public:
  std::vector<Ref<PriceText>> prices;
  Ref<ChangeText> change;
  FIELDS(prices, change)
  METHODS(OnClickAlarm, OnClickAlert, OnClickQuestion, OnClickReward, OnClickExample, OnClickToast)

 protected:
  void OnStart() override;

 private:
  void OnClickAlarm();
  void OnClickAlert();
  void OnClickQuestion();
  void OnClickReward();
  void OnClickExample();
  void OnClickToast();
};

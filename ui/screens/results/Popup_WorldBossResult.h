#pragma once

#include <string>

#include "ui/kit/popup/BasePopup.h"

class Text;

// The fight against the world boss is over: what this one was worth, and the best so far.
//
// The opener hears Restart or Close (home).
class Popup_WorldBossResult : public PopupOf<Popup_WorldBossResult> {
 public:
  Ref<Text> textNowScore;
  Ref<Text> textHighScore;
  // The mark of a new best.
  Ref<SceneObject> goNewHighScore;
  // His place this week and what it earns, as soon as the service has told it.
  Ref<Text> standing;
  FIELDS_OF(BasePopup, textNowScore, textHighScore, goNewHighScore, standing)
  METHODS_OF(BasePopup, OnClickRetry)

  Popup_WorldBossResult& Set(const std::string& nowScoreText, const std::string& highScoreText,
                             bool isHighScore);

  // Only its own buttons close it.
  BasePopup& _Hide() override { return *this; }
  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  void ShowStanding();
  void OnClickRetry() { RaiseAndHide(PopupEventType::Restart); }
};

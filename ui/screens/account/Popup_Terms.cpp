#include "ui/screens/account/Popup_Terms.h"

#include "engine/content/ContentType.h"
#include "engine/core/Answers.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "game/fronts/PopupConnector.h"
#include "game/settings/GameSetting.h"

COMPONENT(Popup_Terms)

namespace {

bool ShowTerms(const TermsWanted& wanted) {
  const auto popup = PopupConnector::Show<Popup_Terms>();
  if (!popup) return false;
  popup->Set(wanted.isService);
  PopupConnector::SetCurrency(false);
  return true;
}

}  // namespace

ANSWERS(TermsWanted, ShowTerms)

Popup_Terms& Popup_Terms::Set(bool isService) {
  frame->titleText->SetKey(isService ? "terms_title" : "privacy_title");
  text->SetKey(isService ? "terms_text" : "privacy_text");
  scroll->ScrollTo({});
  return *this;
}

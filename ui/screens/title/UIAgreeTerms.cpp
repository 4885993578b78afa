#include "ui/screens/title/UIAgreeTerms.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "game/settings/GameSetting.h"

COMPONENT(UIAgreeTerms)

bool UIAgreeTerms::isChecked() const { return goCheck->IsActive(); }

void UIAgreeTerms::OnClick() { goCheck->SetActive(!isChecked()); }

void UIAgreeTerms::OpenLink(bool isService) { gameSetting->OpenTerms(isService); }

void UIAgreeTerms::OnPointerClick(const PointerEvent& event) {
  const Vec2 point = Box::Of(textLabel->Owner()).ToPixels().Inverse() * event.position;
  const std::string link = textLabel->LinkAt(point);
  if (link.empty()) return OnClick();
  Log::Info("Clicked on link with ID: " + link);
  OpenLink(link == "0");
}

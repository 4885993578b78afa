#include "ui/kit/buttons/ButtonSet.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "game/fronts/ToastMessageConnector.h"
#include "liveops/quests/IndicatorNew.h"

COMPONENT(ButtonSet)

void ButtonSet::OnEnable() {
  if (type != ButtonType::NONE) SetButton(type);
}

ButtonSet& ButtonSet::SetButton(ButtonType value) {
  type = value;
  const auto skins = DataAsset::Load<ButtonResourceSetSO>("ButtonResourceSet");
  const ButtonResourceSet& skin = skins->GetSprite(type);
  SetSprite(skin.sprite);
  const auto dress = [&](const Ref<Text>& words) {
    if (!words) return;
    words->color = skin.textColor;
    words->outlineColor = skin.outlineMaterial;
  };
  dress(Label());
  for (const auto& words : texts) dress(words);
  for (const auto& image : images)
    if (image) image->isGrey = type == ButtonType::Gray;
  if (const auto pointer = Owner().FindBelow<Tandrel::IndicatorNew>())
    pointer->Owner().SetActive(type != ButtonType::Gray);
  return *this;
}

ButtonSet& ButtonSet::SetLabel(const std::string& label) {
  const bool isNew = !Label();
  SetText(label);
  return isNew && type != ButtonType::NONE ? SetButton(type) : *this;
}

void ButtonSet::OnPress(const PointerEvent& event) {
  if (type != ButtonType::Gray) Button::OnPress(event);
}

void ButtonSet::OnClick(const PointerEvent& event) {
  if (type != ButtonType::Gray) return Button::OnClick(event);
  // One to hold speaks for itself.
  if (!interactable || onClick.IsEmpty()) return;
  if (!whyNot.empty())
    ToastMessageConnector::Tell(whyNot);
  else if (const auto words = Label())
    ToastMessageConnector::Message(words->GetText());
}

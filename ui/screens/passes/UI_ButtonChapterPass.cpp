#include "ui/screens/passes/UI_ButtonChapterPass.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"

COMPONENT(UI_ButtonChapterPass)

UI_ButtonChapterPass& UI_ButtonChapterPass::_TurnOn(bool isOn) {
  background->SetSprite(backs.at(isOn ? 0 : 1));
  return *this;
}
UI_ButtonChapterPass& UI_ButtonChapterPass::_SetUnable(bool isUnable) {
  Owner().SetActive(!isUnable);
  return *this;
}
UI_ButtonChapterPass& UI_ButtonChapterPass::_SetAlarm(bool isOn) {
  alarm->SetActive(isOn);
  return *this;
}
UI_ButtonChapterPass& UI_ButtonChapterPass::_SetLabel(const std::string& text) {
  label->SetText(text);
  return *this;
}
UI_ButtonChapterPass& UI_ButtonChapterPass::_SetEvent(Callback<void()> value) {
  onClick = std::move(value);
  return *this;
}

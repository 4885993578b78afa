/*
 * Shows a text and empties it again after the given seconds.
 */
#include "shelf/battle/UI_BossText.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"

COMPONENT(UI_BossText)

void UI_BossText::OnCreate() {
  textBoss = Owner().Find<Text>();
  textBoss->SetText("");
}

void UI_BossText::SetText(const std::string& text, Color color, float seconds) {
  textBoss->SetText(text);
  textBoss->color = color;
  // Without this, a text of 3 seconds would wipe one set 2 seconds later after only 1.
  clearing.Kill();
  clearing = Tween::Call(seconds, {this, [](UI_BossText& self) { self.textBoss->SetText(""); }});
}

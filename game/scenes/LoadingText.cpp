#include "game/scenes/LoadingText.h"

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"

COMPONENT(LoadingText)

void LoadingText::OnStart() { tt->SetText("Loading"); }

void LoadingText::OnFixedUpdate() {
  if (targetString.empty() || Time::Real() - lastTime <= interval) return;
  lastTime = Time::Real();
  nowNum = (nowNum + 1) % targetString.size();
  const std::string& next = targetString[nowNum];
  tt->SetText(shouldLocalize ? Tandrel::StringUtil::GetString(next) : next);
}

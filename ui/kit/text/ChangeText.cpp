#include "ui/kit/text/ChangeText.h"

#include "engine/content/ContentType.h"
#include "engine/system/Format.h"

COMPONENT(ChangeText)

void ChangeText::SetChange(std::string_view now, std::string_view next) {
  // In the colour of the style "good".
  SetText(next.empty() ? std::string(now) : Format("{0} <color=#8eea3f>▶ {1}</color>", now, next));
}

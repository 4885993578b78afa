/*
 * Puts a text in the button style and stretches its box over the button, within fixed margins.
 */
#include "engine/ui/ButtonText.h"

#include "engine/content/ContentType.h"

COMPONENT(ButtonText)

void ButtonText::OnAttach() {
  SetStyle("button");
  Box& box = Box::Of(Owner());
  box.anchor = {{0, 0}, {1, 1}};
  box.margin = {24, 8, 24, 12};
  box.Changed();
}

/*
 * Keeps one page and its button on at a time. Taps and calls from code both end in Select, which
 * switches the pages and then tells onSelect.
 */
#include "shelf/tabs/UI_TabController.h"

#include "engine/content/ContentType.h"
#include "engine/ui/Toggle.h"

COMPONENT(UI_TabController)

void UI_TabController::AddTab(SceneObject& button, SceneObject& page) {
  const Ref<Toggle> toggle = button.FindBelow<Toggle>();
  toggle->Show(false);
  // Count() is read before the tab is added, so it is the new tab's own index: 0 for the first.
  toggle->onClick += {this, [index = Count()](UI_TabController& self) { self.OnClick(index); }};
  page.SetActive(false);
  tabs.push_back({toggle, &page});
}

// A tap has turned the button already; of the one selected, off.
void UI_TabController::OnClick(int index) {
  tabs[index].button->Show(index == selected);
  Select(index);
}

void UI_TabController::Select(int index) {
  if (index == selected) return;
  const auto show = [&](bool isOn) {
    if (selected < 0) return;
    tabs[selected].button->Show(isOn);
    tabs[selected].page->SetActive(isOn);
  };
  // The lambda reads selected anew at each call: first the old tab, then the new one. At -1 it
  // does nothing.
  show(false);
  selected = index;
  show(true);
  onSelect(index);
}

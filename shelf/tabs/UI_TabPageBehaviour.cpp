/*
 * Builds tabs and pages from a model and leaves switching to a UI_TabController. Show runs Init,
 * which finds or makes the controller, then SetUI, which spawns the pages the first time and
 * selects one. The controller's choice comes back through OnSelect to the listener.
 */
#include "shelf/tabs/UI_TabPageBehaviour.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/content/ContentType.h"
#include "shelf/tabs/UI_TabController.h"

COMPONENT(UI_TabPageBehaviour)
COMPONENT(UI_TabPageBehaviour_new)

void UI_TabPageBehaviour::Init() {
  if (isInited) return;
  if (!tabController) tabController = Owner().Find<UI_TabController>();
  if (!tabController) tabController = &Owner().Add<UI_TabController>();
  // Has to be bound before SetUI, whose first selection is already told.
  tabController->onSelect.Rebind({this, &UI_TabPageBehaviour::OnSelect});
  UIBaseView::Init();
}

void UI_TabPageBehaviour::Show() {
  Init();
  SetUI();
}

void UI_TabPageBehaviour::Show(int pos) {
  // The first time, this selects the first page by firstSelectedIndex before pos is selected, so
  // two changes may be told.
  Show();
  Select(pos);
}

void UI_TabPageBehaviour::SetUI() {
  // Shown again, it has its pages.
  if (tabController->Count() > 0) return;
  SpawnAll();
  // With 3 pages, 7 becomes 2 and -1 becomes 0. Without pages the upper bound would lie below the
  // lower, which std::clamp does not allow.
  if (tabController->Count() > 0)
    Select(std::clamp(firstSelectedIndex, 0, tabController->Count() - 1));
}

void UI_TabPageBehaviour::SpawnAll() {
  Spawn(*model, *pageParent);
  // Over the pages.
  tabButtonParent->SetSiblingIndex(std::numeric_limits<int>::max());
}

void UI_TabPageBehaviour::Spawn(const Orvik::UI_TabPageModel& sets, SceneObject& under) {
  for (const Orvik::UI_TabPageSet& set : sets.tabPageSets) {
    SceneObject& page = set.tabPagePrefab.Make(&under);
    // Button and page are added as a pair, so pages keeps the order of the controller's tabs.
    tabController->AddTab(set.tabButtonPrefab.Make(tabButtonParent.Get()), page);
    pages.emplace_back(&page);
  }
}

UI_TabPageBehaviour& UI_TabPageBehaviour::Select(int pos) {
  tabController->Select(pos);
  return *this;
}

UI_TabPageBehaviour& UI_TabPageBehaviour::SetSelect(Callback<void(int)> value) {
  onSelect = std::move(value);
  return *this;
}

int UI_TabPageBehaviour::nowTab() const { return tabController->Selected(); }

void UI_TabPageBehaviour_new::SpawnAll() {
  Spawn(*model, *pageParent);
  // The numbers run on: after 3 pages of the first list, this one starts at 3.
  Spawn(*model_02, *pageParent_02);
}

/*
 * Switches between the pages behind the tabs of a main page. _Select checks whether a tab can be
 * shown, Open leaves the old page and shows the new one, and Leave hides it. nowTab is the index
 * of the page on show, -1 for none. made keeps the pages once built, so a tab opened again gets
 * the same object.
 */
#include "ui/kit/pages/TabPage.h"

#include <utility>

#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "ui/kit/buttons/BaseButton.h"
#include "ui/kit/toast/ComingSoon.h"

BaseMenuPage& TabPage::_Show() {
  // Comes before PageOf::_Show, because that ends in _Refresh, which already draws the panel.
  panel->Set().SetClick({this, &TabPage::OnClickTab});
  return PageOf::_Show();
}

BaseMenuPage& TabPage::_Refresh() {
  panel->Refresh();
  if (nowTab >= 0) made[nowTab]->_Refresh();
  return _RefreshAlarm();
}

BaseMenuPage& TabPage::_RefreshAlarm() {
  for (int tab = 0; tab < static_cast<int>(pages.size()); ++tab)
    panel->SetAlarm(tab, IsCalling(pages[tab]));
  return *this;
}

BaseMenuPage& TabPage::_Hide() {
  Leave();
  return PageOf::_Hide();
}

void TabPage::OnDestroy() {
  // The scene changes under an open page.
  if (nowTab >= 0 && !Scenes::IsQuitting()) OnLeave(nowTab);
}

BaseMenuPage& TabPage::_Select(int tab, int innerTab) {
  const bool isFirstLook = nowTab < 0;
  if (CanShow(tab)) {
    Open(tab, innerTab);
    return *this;
  }
  // Whoever just opened the menu's page did not ask for its first tab.
  if (tab != 0 || !isFirstLook) TellWhyNot(tab);
  // If tab 2 is asked for at first look but closed, and tab 0 can be shown, the player is told
  // about tab 2 and gets tab 0. If no tab can be shown, nowTab stays -1.
  for (int other = 0; isFirstLook && other < static_cast<int>(pages.size()); ++other)
    if (CanShow(other)) return Open(other, 0), *this;
  return *this;
}

bool TabPage::CanShow(int tab) const { return panel->IsOpen(tab) && Template(pages[tab]).Exists(); }

void TabPage::TellWhyNot(int tab) const {
  if (panel->IsOpen(tab))
    ComingSoon(pages[tab]);
  else
    panel->tabs.at(tab)->TellWhyClosed();
}

void TabPage::OnClickTab(int tab) {
  if (tab != nowTab) _Select(tab);
}

void TabPage::Open(int tab, int innerTab) {
  Leave();
  auto& page = made[tab];
  if (!page) page = Template(pages[tab]).Make(pageParent.Get()).Find<BaseMenuPageBottom>();
  nowTab = tab;
  panel->Select(tab);
  page->_Show();
  page->_Select(innerTab);
  // After _Show, since PageOf clears the listener there.
  page->_SetEvent({this, &TabPage::PassOn});
  OnOpen(tab);
  _RefreshAlarm();
}

void TabPage::Leave() {
  if (nowTab < 0) return;
  // Reset first, so that a refresh or a second Leave from within OnLeave finds no page on show.
  const int left = std::exchange(nowTab, -1);
  OnLeave(left);
  made[left]->_Hide();
}

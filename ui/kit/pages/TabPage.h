#pragma once

#include <string>
#include <vector>

#include "ui/kit/pages/PageOf.h"
#include "ui/kit/tabs/TabPanel.h"

// A main page of the bottom menu with tabs, each of which shows a page of its own:
//
//   <Page_Veldan anchor="fill" pages="Page_Veldan_Info, Page_Veldan_Growth">
//     <TabPanel id="panel" ...><Use template="TabButton" id="tabs" .../> ...</TabPanel>
//     <Object id="pageParent" anchor="fill" margin="0 110 0 0"/>
//   </Page_Veldan>
//
// Such a page (a BaseMenuPageVeldan or one of its sisters) is made from the template of its name
// when its tab is first opened; whoever builds one adds only that. Until then its tab says that it
// is coming soon.
class TabPage : public PageOf<TabPage> {
 public:
  Ref<Tandrel::TabPanel> panel;
  Ref<SceneObject> pageParent;
  // The templates, in the order of the tabs.
  std::vector<std::string> pages;
  FIELDS(panel, pageParent, pages)

  BaseMenuPage& _Show() override;
  BaseMenuPage& _Refresh() override;
  BaseMenuPage& _RefreshAlarm() override;
  BaseMenuPage& _Hide() override;
  // What cannot be shown tells why, and what is on show stays. Where nothing is yet, the first tab
  // that can takes its place.
  BaseMenuPage& _Select(int tab) override { return _Select(tab, 0); }
  BaseMenuPage& _Select(int tab, int innerTab) override;

 protected:
  // Whether something on that page calls to the player.
  virtual bool IsCalling(const std::string& page) const = 0;
  // The player comes to the tab, and turns away from it.
  virtual void OnOpen(int) {}
  virtual void OnLeave(int) {}

  void OnCreate() override { made.resize(pages.size()); }
  void OnDestroy() override;

 private:
  bool CanShow(int tab) const;
  void TellWhyNot(int tab) const;
  void OnClickTab(int tab);
  void Open(int tab, int innerTab);
  void Leave();
  void PassOn(BottomEventDataPtr data, BottomEventType type) { onEvent(std::move(data), type); }

  int nowTab = -1;
  std::vector<Ref<BaseMenuPageBottom>> made;
};

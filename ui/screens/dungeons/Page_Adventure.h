#pragma once

#include "ui/kit/pages/PageOf.h"

class ButtonSet;

// The dungeons, with the button that sweeps them all.
class Page_Adventure : public PageOf<Page_Adventure> {
 public:
  Ref<BaseMenuPageAdventure> nowPage;
  Ref<ButtonSet> sweepAll;
  Ref<SceneObject> sweepAllAlarm;
  FIELDS(nowPage, sweepAll, sweepAllAlarm)
  METHODS(OnClickSweepAll)

  BaseMenuPage& _Show() override;
  BaseMenuPage& _Refresh() override;
  // Also when tickets come or go.
  BaseMenuPage& _RefreshAlarm() override { return _Refresh(); }
  BaseMenuPage& _Hide() override;

 private:
  void PassOn(BottomEventDataPtr data, BottomEventType type) { Raise(type, std::move(data)); }
  void OnClickSweepAll() { Raise(BottomEventType::DungeonSweepAll); }
};

#pragma once

#include "ui/kit/panels/PanelOf.h"

class QuestInfo;

// Leads to the quests of the day. It comes when there is something to claim.
class DailyQuestPanel : public PanelOf<DailyQuestPanel> {
 public:
  // All that shows.
  Ref<SceneObject> look;
  FIELDS(look)
  METHODS(OnClick)

  BaseNavigationPanel& _Refresh() override;

 protected:
  void OnStart() override;

 private:
  void Subscribe(QuestInfo&) { _Refresh(); }
  void Listen();
  void OnClick() { Raise(NavigationEventType::DailyPopupOpen); }
};

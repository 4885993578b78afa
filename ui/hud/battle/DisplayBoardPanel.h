#pragma once

#include <vector>

#include "ui/kit/panels/BaseNavigationPanel.h"

class BaseDisplayBoardPanelItem;

// Announcements over the battle, one for each kind. The battles play them through the
// DisplayBoardPanelConnector.
class DisplayBoardPanel : public BaseNavigationPanel {
 public:
  // Their places.
  enum class eType { None = -1, BossBattle = 0, Victory_First = 1, Victory = 2, End = 3 };

  std::vector<Ref<BaseDisplayBoardPanelItem>> items;
  FIELDS(items)

  // Nothing shows, and nobody listens.
  DisplayBoardPanel& Set();
  DisplayBoardPanel& SetAutoKill(int position, bool isAuto);
  DisplayBoardPanel& Play(int position);
  DisplayBoardPanel& Play(int position, float delay);
  DisplayBoardPanel& SetGauge(int position, float gauge);
  DisplayBoardPanel& Stop(int position);
  DisplayBoardPanel& StopAll();
  // What was chosen on which; which was closed.
  DisplayBoardPanel& SetSelect(Callback<void(int, int)> value);
  DisplayBoardPanel& SetClose(Callback<void(int)> value);

  DisplayBoardPanel& _Set() override { return Set(); }

 protected:
  void OnCreate() override;

 private:
  Callback<void(int, int)> onSelect;
  Callback<void(int)> onClose;
};

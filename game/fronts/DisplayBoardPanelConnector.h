#pragma once

#include "engine/core/Callback.h"
#include "game/fronts/Connector.h"

class DisplayBoardPanel;

// Announcements over the battle, by their places on the board: 0 is that of a boss.
class DisplayBoardPanelConnector : public Connector<DisplayBoardPanel> {
 public:
  static Ref<DisplayBoardPanel> Set();
  static Ref<DisplayBoardPanel> Refresh();
  // Whether it goes by itself when its time is up.
  static Ref<DisplayBoardPanel> SetAutoKill(int position, bool isAuto);
  static Ref<DisplayBoardPanel> Play(int position);
  static Ref<DisplayBoardPanel> Play(int position, float delay);
  // What a bar on it shows, from 0 to 1.
  static Ref<DisplayBoardPanel> SetGauge(int position, float gauge);
  static Ref<DisplayBoardPanel> Stop(int position);
  static Ref<DisplayBoardPanel> StopAll();
  static Ref<DisplayBoardPanel> SetSelect(Callback<void(int, int)> onSelect);
  static Ref<DisplayBoardPanel> SetClose(Callback<void(int)> onClose);

  static bool IsEmpty();
};

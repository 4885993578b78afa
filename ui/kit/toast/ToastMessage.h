#pragma once

#include <deque>
#include <list>
#include <queue>
#include <string>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "ui/kit/panels/BaseNavigationPanel.h"

class ToastMessageItem;

// Shows short messages one after the other, the newest at the foot of those still to be read.
// ToastMessageConnector brings them.
class ToastMessage : public BaseNavigationPanel {
 public:
  // As many as can be seen at once; other messages wait for their turn.
  std::vector<Ref<ToastMessageItem>> items;
  // The least time between two, in seconds.
  float delayTime = 0.5f;
  FIELDS(items, delayTime)

  // One that stands begins anew, and one that waits is not said twice.
  ToastMessage& Message(const std::string& message);
  ToastMessage& Set();
  // Clears the screen; what waits comes with the next message.
  ToastMessage& Refresh();
  ToastMessage& _Set() override { return Set(); }
  ToastMessage& _Refresh() override { return Refresh(); }

 protected:
  void OnCreate() override;
  void OnStart() override { Set(); }
  void OnDisable() override { token.Cancel(); }

 private:
  void Execute();
  Task<> ExecuteLater();
  void OnComplete(const Ref<ToastMessageItem>& item);

  std::deque<std::string> messageQueue;
  std::queue<Ref<ToastMessageItem>> itemQueue;
  // On the screen, oldest first.
  std::list<Ref<ToastMessageItem>> itemLink;
  // When the last one came, by real time.
  double time = 0;
  CancelSource token;
};

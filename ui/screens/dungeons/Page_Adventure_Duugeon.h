#pragma once

#include <optional>
#include <vector>

#include "engine/core/Cancel.h"
#include "framework/time/TimeUtil.h"
#include "ui/kit/pages/PageOf.h"

class Text;
class UI_AdventureItem;

// All dungeons, a card for each, and how long it takes until they have new tickets.
class Page_Adventure_Duugeon : public PageOf<Page_Adventure_Duugeon, BaseMenuPageAdventure> {
 public:
  std::vector<Ref<UI_AdventureItem>> items;
  Ref<Text> time;
  FIELDS(items, time)

  BaseMenuPageAdventure& _Refresh() override;

 protected:
  void OnCreate() override;
  void OnDisable() override { token.Cancel(); }

 private:
  void OnCard(BottomEventDataPtr data, BottomEventType type) { Raise(type, std::move(data)); }
  void CalcTime();

  CancelSource token;
  std::optional<Tandrel::TimeUtil> timeUtil;
};

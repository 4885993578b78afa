#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"
#include "ui/screens/events/MissionEventPopup.h"

class PriceText;

// What an event's shop sells, how often it can still be had, and how far the player's coins reach.
class UI_EventMissionShopShopListItem : public EventRowOf<EventScrollData> {
 public:
  enum class eState { None = -1, Avaiable = 0, NotAvaiable = 1, SoldOut = 2, End = 3 };

  Ref<Tandrel::ItemBox> icon;
  Ref<Text> title;
  Ref<Text> limit;
  Ref<ButtonSet> buy;
  Ref<PriceText> cost;
  Ref<Image> background;
  // By the state.
  std::vector<SpritePtr> backSprs;
  // While he saves for it.
  Ref<SceneObject> saving;
  Ref<Image> gauge;
  Ref<SceneObject> soldOut;
  FIELDS(icon, title, limit, buy, cost, background, backSprs, saving, gauge, soldOut)
  METHODS(OnClick)

 private:
  void Show() override;
  eState State() const;
  void OnCoins(int64_t, int64_t, std::string_view);
};

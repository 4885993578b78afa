#pragma once

#include <string_view>

#include "engine/core/Component.h"
#include "tables/common/GateName.h"
#include "tables/dungeons/DungeonType.h"
#include "ui/kit/events/BottomEventData.h"

class Button;
class Image;
class Text;

// The card of a dungeon: its tickets, or how far the player has come where it takes none.
class UI_AdventureItem : public Component {
 public:
  DungeonType type = DungeonType::None;
  // That of its type, unless the template names another.
  GateName limitType;
  Ref<Image> picture;
  Ref<Text> title;
  // Not there while there is nothing to tell.
  Ref<SceneObject> progress;
  Ref<Image> ticketIcon;
  Ref<Text> state;
  // What his place there earns.
  Ref<SceneObject> earning;
  Ref<Text> reward;
  // Offers an ad for a ticket.
  Ref<Button> adBubble;
  // Over the card until it opens.
  Ref<Button> block;
  FIELDS(type, limitType, picture, title, progress, ticketIcon, state, earning, reward, adBubble,
         block)
  METHODS(OnClick, OnClickAD)

  BottomCallback onClick;

  void Refresh();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  std::string Progress() const;
  void ShowAdOffer();
  void Subscribe(int64_t, int64_t, std::string_view) { Refresh(); }
  void Raise(BottomEventType event);
  void OnClick();
  void OnClickAD() { Raise(BottomEventType::DungeonGetAdTicket); }
};

// What scripts can do in this game besides what the engine knows.
#include <algorithm>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "battle/stages/BaseBattle.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/core/TextValue.h"
#include "engine/driver/Step.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/root/GameManager.h"
#include "liveops/events/GameEventSystem.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

[[noreturn]] void RefuseName(std::string_view name, const std::vector<std::string>& known) {
  std::string text = "there is no \"" + std::string(name) + "\"; there are";
  for (const std::string& one : known) text += " " + one;
  throw std::runtime_error(text);
}

template <class E>
E Named(std::string_view name) {
  if (const auto found = EnumParse<E>(name)) return *found;
  std::vector<std::string> known;
  for (const auto& member : EnumMembers<E>()) known.emplace_back(member.name);
  RefuseName(name, known);
}

// "GrowthUp Growth1_Attack": its name, and what it is about.
std::pair<std::string_view, std::string> Split(std::string_view rest) {
  const auto blank = std::min(rest.find(' '), rest.size());
  return {rest.substr(0, blank), std::string(Trim(rest.substr(blank)))};
}

template <class Event, class Type, class Data>
void Raise(Driver&, std::string_view rest) {
  const auto [name, value] = Split(rest);
  const auto data = std::make_shared<Data>();
  data->value = value;
  const auto own = OwnKind<Type>(name);
  Event(data, Answers<Event>::Has(own) ? own : Named<Type>(name), {});
}

void Jump(Driver&, std::string_view rest) {
  const auto [place, item] = Split(rest);
  ShortcutEvent(Named<ShortcutType>(place), item, {});
}

// The numbers by which BottomConnector knows it.
void OpenPage(Driver&, std::string_view rest) {
  int place[3] = {};
  size_t depth = 0;
  for (const std::string_view part : SplitList(rest, ' '))
    if (depth == std::size(place) || !FromText(part, place[depth++]))
      throw std::runtime_error("\"" + std::string(rest) + "\" is no page");
  BottomConnector::Select(place[0], place[1], place[2]);
}

void OpenPopup(Driver&, std::string_view name) {
  std::vector<std::string> popups = Template::Names();
  std::erase_if(popups, [](const std::string& one) { return !one.starts_with("Popup_"); });
  if (std::ranges::find(popups, name) == popups.end()) RefuseName(name, popups);
  if (!PopupConnector::Show(name))
    throw std::runtime_error("\"" + std::string(name) + "\" does not open here");
}

template <void (BaseBattle::*end)()>
void EndFight(Driver&, std::string_view) {
  const auto battles = Scenes::FindAllActive<BaseBattle>();
  if (battles.empty()) throw std::runtime_error("there is no battle here");
  ((*battles.front()).*end)();
}

}  // namespace

STEP("popup CLASS", OpenPopup)
STEP("hud EVENT [VALUE]", Raise<NavigationEvent, NavigationEventType, NavigationEventData>)
STEP("menu EVENT [VALUE]", Raise<BottomMenuEvent, BottomEventType, BottomEventData>)
STEP("page MAIN [TAB [TAB]]", OpenPage)
STEP("jump PLACE [ITEM]", Jump)
STEP("win", EndFight<&BaseBattle::WinBattle>)
STEP("lose", EndFight<&BaseBattle::LoseBattle>)
STEP("events", [](Driver&, std::string_view) {
  Tandrel::GameManager::Instance().gameEventSystem->FollowCalendar();
})

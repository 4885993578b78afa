#pragma once

#include <memory>
#include <string>
#include <utility>

#include "engine/core/SceneObject.h"
#include "ui/kit/pages/BaseMenuPage.h"
#include "ui/kit/pages/BaseMenuPageBottom.h"

// A page of the bottom menu, or what one of its tabs shows (BaseMenuPageVeldan and its sisters):
//
//   class Page_Veldan_Growth : public PageOf<Page_Veldan_Growth, BaseMenuPageVeldan> { ... };
//
// It is on the screen between _Show and _Hide. It draws itself in _Refresh, which also runs when it
// is shown and when something has changed that it may show. What the player does there it raises;
// its listener is set after _Show and _Select, so nothing is raised before the player has done
// something. Whoever holds the page ends it with _Hide, which may run twice.
template <class Self, class Base = BaseMenuPage>
class PageOf : public Base {
 public:
  BottomCallback onEvent;

  Self& Show() { return _Show(), Me(); }
  Self& Refresh() { return _Refresh(), Me(); }
  Self& Hide() { return _Hide(), Me(); }
  Self& SetEvent(BottomCallback value) { return onEvent = std::move(value), Me(); }

  Base& _Show() override {
    onEvent = nullptr;
    this->Owner().SetActive(true);
    return _Refresh();
  }
  Base& _Refresh() override { return *this; }
  Base& _Hide() override {
    this->Owner().SetActive(false);
    return *this;
  }
  Base& _SetEvent(BottomCallback value) override { return SetEvent(std::move(value)); }

 protected:
  void Raise(BottomEventType type, BottomEventDataPtr data) { onEvent(std::move(data), type); }
  // About an item, a list or a member of an enumeration.
  void Raise(BottomEventType type, const std::string& value = {}) {
    auto data = std::make_shared<BottomEventData>();
    data->value = value;
    Raise(type, std::move(data));
  }

 private:
  Self& Me() { return static_cast<Self&>(*this); }
};

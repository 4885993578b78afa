#pragma once

#include <memory>
#include <string>
#include <utility>

#include "ui/kit/pages/PageOf.h"

// What a BoardPage shows. It draws itself in a Refresh of its own.
class MenuBoard : public Component {
 public:
  BottomCallback onEvent;

  // For those that open somewhere else than where they were left.
  void ShowFromStart() {}

 protected:
  // About an item or a help group.
  void Raise(BottomEventType type, const std::string& value) {
    auto data = std::make_shared<BottomEventData>();
    data->value = value;
    onEvent(std::move(data), type);
  }
};

// A page that shows one board and no more, so that the same can also stand on another main page.
//
//   class Page_Inventory_Research : public BoardPage<ResearchBoard, BaseMenuPageInventory> {};
template <class Board, class Base>
class BoardPage : public PageOf<BoardPage<Board, Base>, Base> {
 public:
  Ref<Board> board;
  FIELDS(board)

  Base& _Show() override {
    PageOf<BoardPage, Base>::_Show();
    board->ShowFromStart();
    return *this;
  }
  Base& _Refresh() override {
    board->Refresh();
    return *this;
  }

 protected:
  void OnCreate() override { board->onEvent = {this, &BoardPage::PassOn}; }

 private:
  void PassOn(BottomEventDataPtr data, BottomEventType type) { this->Raise(type, std::move(data)); }
};

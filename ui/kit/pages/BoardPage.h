#pragma once

#include <utility>

#include "ui/kit/pages/PageOf.h"

// A page that shows one board and no more, so that the same can also stand on another main page.
// The board has an `onEvent` and a Refresh.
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

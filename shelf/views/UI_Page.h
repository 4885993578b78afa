#pragma once

#include "shelf/views/UIPage.h"

// A page that makes itself ready when it is first switched on and shows itself every time.
class UI_Page : public Orvik::UIPage {};

class UIPage_Main : public UI_Page {
 public:
  void Init() override {}
  void Show() override {}
  void Hide() override {}
};

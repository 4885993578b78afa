#pragma once

class BasePopup;
class DB_StoreStagePass;
class StorePrice;

// What all that shows a pass does alike.
class PassLook {
 public:
  // Nobody buys the pass of a chapter that he has not come to.
  static void ShowPrice(StorePrice& button, const DB_StoreStagePass& pass);
  // The popup that sells it then shows that it is his.
  static void Buy(const DB_StoreStagePass& pass, BasePopup& seller);
};

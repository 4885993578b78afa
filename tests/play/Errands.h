#pragma once

// What an impatient person does at home between two fights: takes what is his, puts on the best he
// has and spends everything he can.
class Errands {
 public:
  // Once each, as far as it goes. True when the hero is stronger for it.
  static bool RunAll();
  // From now on he watches every ad there is; each takes him no time.
  static void WatchAds();
  // Of content that has opened: they are not shown again.
  static void ReadNotices();
};

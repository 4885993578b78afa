#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/system/BigInteger.h"
#include "ui/kit/popup/BasePopup.h"

namespace Tandrel {
class ItemBox;
}

// Shows what the player has just got, as far as its boxes go.
//
//   popup->SetInfo(StringUtil::GetString("title_reward_get"), rewards, {});
class Popup_Reward : public PopupOf<Popup_Reward> {
 public:
  std::vector<Ref<Tandrel::ItemBox>> itemBoxes;
  FIELDS_OF(BasePopup, itemBoxes)

  // Items, with their amounts or without.
  Popup_Reward& SetInfo(const std::string& title, const OrderedMap<int64_t>& items,
                        PopupCallback onEvent);
  Popup_Reward& SetInfo(const std::string& title, const OrderedMap<BigInteger>& items,
                        PopupCallback onEvent);
  Popup_Reward& SetInfo(const std::string& title, const std::vector<std::string>& items,
                        PopupCallback onEvent);

  void OnClickClose() override { RaiseAndHide(PopupEventType::Close); }

 private:
  struct Entry {
    std::string item;
    std::string count;
  };
  Popup_Reward& Fill(const std::string& title, const std::vector<Entry>& entries,
                     PopupCallback onEvent);
};

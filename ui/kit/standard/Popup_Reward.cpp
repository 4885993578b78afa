#include "ui/kit/standard/Popup_Reward.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Box.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(Popup_Reward)

using Tandrel::NumberDisplay;

namespace {

constexpr double counting = 0.08;  // seconds from one to the next
// So few stand larger than the rest would.
constexpr size_t few = 3;
constexpr float large = 236, small = 164;

}  // namespace

Popup_Reward& Popup_Reward::SetInfo(const std::string& title, const OrderedMap<int64_t>& items,
                                    PopupCallback onEvent) {
  std::vector<Entry> entries;
  for (const auto& [item, count] : items) entries.push_back({item, NumberDisplay::Divided(count)});
  return Fill(title, entries, std::move(onEvent));
}

Popup_Reward& Popup_Reward::SetInfo(const std::string& title, const OrderedMap<BigInteger>& items,
                                    PopupCallback onEvent) {
  std::vector<Entry> entries;
  for (const auto& [item, count] : items) entries.push_back({item, NumberDisplay::Divided(count)});
  return Fill(title, entries, std::move(onEvent));
}

Popup_Reward& Popup_Reward::SetInfo(const std::string& title, const std::vector<std::string>& items,
                                    PopupCallback onEvent) {
  std::vector<Entry> entries;
  for (const std::string& item : items) entries.push_back({item, ""});
  return Fill(title, entries, std::move(onEvent));
}

Popup_Reward& Popup_Reward::Fill(const std::string& title, const std::vector<Entry>& entries,
                                 PopupCallback onEvent) {
  frame->SetTitle(title);
  const float size = entries.size() <= few ? large : small;
  for (size_t place = 0; place < itemBoxes.size(); ++place) {
    Tandrel::ItemBox& box = *itemBoxes[place];
    box.Owner().SetActive(place < entries.size());
    if (place >= entries.size()) continue;
    const auto& [item, count] = entries[place];
    Box::Of(box.Owner()).SetSize({size, size});
    box.SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
    box.SetGaugeOn(false).SetCount(count);
    // They step out one after the other, as if they were counted out.
    box.Owner().SetAlpha(0);
    Tween::Call(counting * static_cast<double>(place + 1), {&box,
                                                            [](Tandrel::ItemBox& shown) {
                                                              shown.Owner().SetAlpha(1);
                                                              shown.SetAnimationTrigger("open");
                                                            }})
        .RealTime();
  }
  _SetBackScreen(true);
  return SetEvent(std::move(onEvent));
}

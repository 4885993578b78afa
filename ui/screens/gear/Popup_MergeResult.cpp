#include "ui/screens/gear/Popup_MergeResult.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"
#include "engine/motion/Animator.h"
#include "framework/sound/SoundManager.h"
#include "game/items/InventoryModel.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(Popup_MergeResult)

using Tandrel::ItemBox;

namespace {

constexpr double boxInterval = 0.06;  // seconds

// It has its place from the start and shows when its turn comes.
ItemBox& ShowMergeBox(ItemBox& box, const std::string& item) {
  box.Owner().SetActive(true);
  box.Owner().SetAlpha(0);
  return box.Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
}

}  // namespace

Popup_MergeResult& Popup_MergeResult::SetInfo(const EquipmentMergeResult& result) {
  for (const auto* boxes : {&items, &resultItems})
    for (const auto& box : *boxes) box->Owner().SetActive(false);
  merged = std::min(result.originals.size(), items.size());
  for (size_t i = 0; i < merged; ++i) ShowMergeBox(*items[i], result.originals[i]);
  gained = 0;
  for (const auto& [item, count] : result.newItems) {
    if (gained == resultItems.size()) break;
    ShowMergeBox(*resultItems[gained++], item).SetCount("x" + std::to_string(count));
  }
  return *this;
}

void Popup_MergeResult::OnAnimationEvent(int side) {
  if (side == 0) Reveal(items, merged, "fuse_complete", revealing.Renew()).Forget();
  if (side == 1) Reveal(resultItems, gained, "fin", revealing.Renew()).Forget();
}

Task<> Popup_MergeResult::Reveal(const Boxes& boxes, size_t count, const char* trigger,
                                 CancelSource cancel) {
  for (size_t i = 0; i < count; ++i) {
    co_await DelayReal(boxInterval, cancel);
    boxes[i]->Owner().SetAlpha(1);
    boxes[i]->SetAnimationTrigger("open");
    SoundManager::Instance().PlaySfx("Btn_Select");
  }
  ani->SetTrigger(trigger);
}

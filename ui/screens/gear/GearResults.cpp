#include "ui/screens/gear/GearResults.h"

#include "game/fronts/PopupConnector.h"
#include "game/fronts/ToastMessageConnector.h"
#include "progression/gear/EquipmentModel.h"
#include "ui/screens/gear/Popup_LevelUpResult.h"
#include "ui/screens/gear/Popup_MergeResult.h"

void GearResults::ShowMerge(const EquipmentMergeResult& result, const Callback<void()>& onClose) {
  if (const auto popup = PopupConnector::Show<Popup_MergeResult>())
    popup->SetInfo(result).WhenHidden(onClose);
}

void GearResults::ShowLevelUp(const EquipmentLevelUpResult& result,
                              const Callback<void()>& onClose) {
  if (const auto popup = PopupConnector::Show<Popup_LevelUpResult>())
    popup->SetInfo(result).WhenHidden(onClose);
}

bool GearResults::Improve(std::string_view identifier, const Callback<void()>& onClose) {
  if (EquipmentModel::IsMaxLevel(identifier)) {
    if (const auto merged = EquipmentModel::Merge(identifier))
      return ShowMerge(*merged, onClose), true;
  } else if (const auto risen = EquipmentModel::LevelUp(identifier)) {
    return ShowLevelUp(*risen, onClose), true;
  }
  ToastMessageConnector::Tell("gear_toast_copies");
  return false;
}

bool GearResults::ImproveAll(InventoryType kind, int skillType) {
  const auto [merged, risen] = EquipmentModel::LevelUpAll(kind, skillType);
  const auto showRisen = [risen = risen] {
    if (!risen.strings.empty()) ShowLevelUp(risen);
  };
  if (merged.originals.empty()) {
    showRisen();
    return !risen.strings.empty();
  }
  ShowMerge(merged, showRisen);
  return true;
}

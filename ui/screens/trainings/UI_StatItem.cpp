#include "ui/screens/trainings/UI_StatItem.h"

#include <algorithm>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "framework/sound/SoundManager.h"
#include "game/counters/RequirementItemSO.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/scenes/SceneLoader.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "liveops/quests/IndicatorNew.h"
#include "progression/growth/TrainingModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/growth/DB_TrainingView.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/kit/currency/PriceText.h"
#include "ui/kit/text/ChangeText.h"

COMPONENT(UI_StatItem)

using Tandrel::StringUtil;

namespace {

// Quests point at four of them, in battle and at home, and at three of the town.
std::string MarkerOfTraining(const std::string& training) {
  constexpr std::string_view town[] = {"Field_Training_FlowerSellPriceUp",
                                       "Field_Training_TreeSellPriceUp",
                                       "Field_Training_FlowerProductSpeedUp"};
  if (const auto* taught = std::ranges::find(town, training); taught != std::end(town))
    return "Btn_Building_Reserch_" + std::to_string(taught - town + 1);
  constexpr std::pair<std::string_view, std::string_view> marked[] = {
      {"Training_AttackDamage", "Atk"},
      {"Training_HealthPower", "Hp"},
      {"Training_HpRegen", "Heal"},
      {"Training_Defence", "Def"}};
  const auto* found =
      std::ranges::find(marked, training, &std::pair<std::string_view, std::string_view>::first);
  if (found == std::end(marked)) return "";
  return std::string(SceneLoader::IsBattle() ? "Btn_Training_Stage_" : "Btn_Training_") +
         std::string(found->second);
}

std::string GainOf(const std::string& training, int64_t level) {
  return Tandrel::NumberDisplay::GetString(TrainingModel::GetStatusValue(training, level),
                                           TrainingModel::GetStatusDisplayType(training));
}

}  // namespace

void UI_StatItem::Show() {
  const std::string& training = record->identifier;
  const auto row = TrainingModel::Get(training);
  const auto progress = RequirementItemSO::Get(row->requirement());
  const bool isLocked = progress && progress->GetNowValueForGoal() < row->requirementValue();
  open->SetActive(!isLocked);
  Lock->SetActive(isLocked);
  if (progress) progress->OnValueChange -= {this, &UI_StatItem::OnProgress};
  if (isLocked) {
    textLock->SetText(StringUtil::GetString(row->requirementString(), row->requirementValue()));
    progress->OnValueChange += {this, &UI_StatItem::OnProgress};
  }

  const int64_t now = TrainingModel::GetLevel(training);
  const bool isMax = TrainingModel::IsMaxLevel(training);
  icon->SetSprite(SpriteResourceModel::GetSprite(TrainingModel::GetIcon(training)));
  statName->SetText(TrainingModel::GetTitle(training));
  level->SetText(StringUtil::GetString("common_desc_level", now));
  value->SetChange(GainOf(training, now), isMax ? "" : GainOf(training, now + 1));
  button->SetButton(isMax ? ButtonType::Gray : ButtonType::Yellow);
  price->Owner().SetActive(!isMax);
  maxLabel->Owner().SetActive(isMax);
  if (!isMax)
    price->SetPrice(TrainingModel::GetCurrencyType(training),
                    TrainingModel::CalcRequirePrice(training));
  marker->Mark(isLocked ? "" : MarkerOfTraining(training));
}

void UI_StatItem::OnSelect(int count) {
  const std::string& training = record->identifier;
  if (!TrainingModel::IsLevelUpCheck(training, count)) {
    longButton->Stop();
    if (TrainingModel::IsMaxLevel(training)) return ToastMessageConnector::Tell("growth_toast_max");
    return CurrencyModel::ToastForCurrencyLack();
  }
  auto wish = std::make_shared<CharacteristicScrollData>();
  wish->identifier = training;
  wish->value = count;
  Select(wish);
  anim->SetTrigger("show");
  SoundManager::Instance().PlaySfx("Btn_Levelup");
}

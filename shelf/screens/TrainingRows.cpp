/*
 * Draws two kinds of training rows from the identifier in their record and passes clicks on
 * through Select.
 */
#include "shelf/screens/TrainingRows.h"

#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "progression/growth/TrainingModel.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(UI_TrainingItem)
COMPONENT(UI_CharacteristicItem)

void UI_TrainingItem::Show() {
  icon->SetSprite(SpriteResourceModel::GetSprite(TrainingModel::GetIcon(record->identifier)));
  statName->SetText(TrainingModel::GetTitle(record->identifier));
}

void UI_TrainingItem::OnClick() {
  anim->SetTrigger("show");
  Select(record);
}

void UI_CharacteristicItem::UpdateText() {
  // Shows the identifier itself, not the title, as in "Lv.3 " followed by that name.
  textForInfo->SetText(
      Format("Lv.{0} {1}", TrainingModel::GetLevel(record->identifier), record->identifier));
}

void UI_CharacteristicItem::OnClick() {
  Select(record);
  // Comes after Select, so that a level raised during that call shows at once.
  UpdateText();
}

/*
 * Fills the hero's pages with his dressed figure and with lists of skills, costumes and trainings.
 * A Refresh of costumes or trainings makes one record per entry and replaces what the scroll
 * holds. A tap on a row returns through ListBoard to the board's OnSelect, which passes the
 * identifier on as an event and changes no model itself.
 */
#include "shelf/screens/Page_Character.h"

#include "characters/animation/Wardrobe.h"
#include "engine/content/ContentType.h"
#include "engine/motion/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/growth/TrainingModel.h"
#include "progression/hero/CostumeModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/growth/DB_TrainingView.h"
#include "tables/skills/DB_Skill.h"
#include "ui/kit/currency/PriceText.h"

COMPONENT(Page_Character)
COMPONENT(Page_Character_Info)
COMPONENT(Page_Character_Skill)
COMPONENT(UI_Page_Character_Skill)
COMPONENT(Page_Character_TierUp)
COMPONENT(Page_Character_Costume)
COMPONENT(UI_Page_Character_Costume)
COMPONENT(Page_Character_Growth)
COMPONENT(UI_Page_Character_Growth)
COMPONENT(Page_Chararcter_Training_Item)

BaseMenuPageVeldan& Page_Character_Info::_Refresh() {
  Wardrobe::DressAsHero(*character);
  return *this;
}

void UI_Page_Character_Skill::Refresh() { ShowRows(SkillModel::GetList()); }

void ListBoard::OnCreate() {
  // The cast is unchecked, so a board may put only ScrollData, or types derived from it such as
  // TrainingData, into its scroll.
  scroll->onSelect += {this, [](ListBoard& board, const auto& record) {
                         board.OnSelect(std::static_pointer_cast<ScrollData>(record)->identifier);
                       }};
}

// --- Costumes ---

void UI_Page_Character_Costume::Refresh() {
  std::vector<std::shared_ptr<ScrollData>> rows;
  // Rows follow the model's index, from 0 to count - 1, and carry only the ID found there.
  for (int i = 0; i < CostumeModel::count(); ++i)
    rows.push_back(std::make_shared<ScrollData>(CostumeModel::GetID(i)));
  scroll->Replace(rows);
}

void UI_Page_Character_Costume::OnSelect(const std::string& identifier) {
  Raise(BottomEventType::CostumeSelect, identifier);
}

// --- Trainings ---

void UI_Page_Character_Growth::Refresh() {
  std::vector<std::shared_ptr<TrainingData>> rows;
  for (const auto& training : TrainingModel::GetDataList(TrainingType::Training)) {
    rows.push_back(std::make_shared<TrainingData>());
    rows.back()->identifier = training->name();
    // The price is worked out here and kept in the record, so it stays as it is until the next
    // Refresh builds new records.
    rows.back()->levelUpPrice = TrainingModel::CalcRequirePrice(training->name());
  }
  scroll->Replace(rows);
}

void UI_Page_Character_Growth::OnSelect(const std::string& identifier) {
  auto data = std::make_shared<CharacteristicEventData>();
  data->identifier = identifier;
  // One tap asks for one step; the rows are not redrawn here.
  data->value = 1;
  onEvent(data, BottomEventType::TrainingLevelUp);
}

// Level, stat and currency are asked of TrainingModel at each drawing, but the amount comes from
// the record. After a level-up the board therefore needs a Refresh, or the new level would stand
// beside the old price.
void Page_Chararcter_Training_Item::Show() {
  const std::string& training = record->identifier;
  icon->SetSprite(SpriteResourceModel::GetSprite(TrainingModel::GetIcon(training)));
  title->SetText(TrainingModel::GetTitle(training));
  level->SetText(
      Tandrel::StringUtil::GetString("common_desc_level", TrainingModel::GetLevel(training)));
  stat->SetText(Tandrel::NumberDisplay::GetString(TrainingModel::GetStatusValue(training),
                                                  TrainingModel::GetStatusDisplayType(training)));
  price->SetPrice(TrainingModel::GetCurrencyType(training), record->levelUpPrice);
}

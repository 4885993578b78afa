#include "ui/screens/hero/Popup_StatInfo.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollList.h"
#include "game/stats/StatusConnector.h"
#include "game/text/NumberDisplay.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(Popup_StatInfo)
COMPONENT(UI_StatInfoListItem)
COMPONENT(Popup_StatReset)

Popup_StatInfo& Popup_StatInfo::SetData(const OrderedMap<double>& totals) {
  std::vector<std::shared_ptr<StatInfoData>> rows;
  for (const auto& [stat, value] : totals) {
    rows.push_back(std::make_shared<StatInfoData>());
    rows.back()->identifier = stat;
    rows.back()->value = value;
  }
  empty->SetActive(rows.empty());
  scroll->Fill(rows);
  return *this;
}

void UI_StatInfoListItem::Show() {
  const std::string& stat = record->identifier;
  icon->SetSprite(SpriteResourceModel::GetSprite(StatusConnector::GetIcon(stat)));
  title->SetText(StatusConnector::GetStatusLocalName(stat));
  info->SetText("+" + Tandrel::NumberDisplay::GetString(
                          record->value, StatusConnector::GetStatusDisplayType(stat)));
}

#include "ui/screens/hero/UI_StatInfoItem.h"

#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/stats/StatusConnector.h"

COMPONENT(UI_StatInfoItem)

void UI_StatInfoItem::Set(const std::string& stat, Listener value) {
  identifier = stat;
  onClick = std::move(value);
  const auto status = StatusConnector::Instance()->GetStatus(stat);
  textName->SetText(status->GetTitleString());
  textValue->SetText(status->GetValueString());
  button->SetActive(status->isOverMaxValue);
}

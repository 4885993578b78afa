#include "ui/screens/help/Popup_Help.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/PopupConnector.h"
#include "game/text/StringUtil.h"
#include "tables/common/SpriteResourceModel.h"
#include "tables/story/DB_DataHelp.h"
#include "ui/kit/events/BottomMenuEvent.h"

COMPONENT(Popup_Help)
COMPONENT(UI_HelpListItem)

namespace {

void HelpPopupOpen(const BottomMenuEvent& event) { Popup_Help::Open(event.Value()); }

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::HelpPopupOpen, HelpPopupOpen)

void Popup_Help::Open(const std::string& group) {
  if (const auto popup = PopupConnector::Show<Popup_Help>()) popup->Set(group);
}

Popup_Help& Popup_Help::Set(const std::string& group) {
  auto rows = DB_DataHelp::FindEntities([&](const auto& row) { return row.helpGroup() == group; });
  if (rows.empty()) {
    Log::Error("there is no help about " + group);
    return Hide();
  }
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->order(); });
  frame->titleText->SetKey(rows[0]->titleLocalizationKey());
  for (size_t i = 0; i < items.size(); ++i) {
    const bool isUsed = i + 1 < rows.size();
    items[i]->Owner().SetActive(isUsed);
    if (isUsed) items[i]->Set(*rows[i + 1]);
  }
  return *this;
}

void UI_HelpListItem::Set(const DB_DataHelp& row) {
  icon->SetSprite(SpriteResourceModel::GetSprite(row.spriteIcon()));
  info->SetText(Tandrel::StringUtil::GetString(row.titleLocalizationKey()));
}

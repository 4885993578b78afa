#include "ui/screens/passes/UI_ChapterPassListItem.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "liveops/store/StagePassModel.h"
#include "tables/store/DB_StoreStagePass.h"
#include "ui/kit/items/Icon.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/items/ItemTiles.h"

COMPONENT(UI_ChapterPassListItem)

void UI_ChapterPassListItem::Show() {
  const auto step = StagePassModel::Get(record->identifier);
  const int64_t highest = StageModel::GetHighestStageLevel();
  const int goal = step->requirementValue();
  const bool isReached = StagePassModel::IsReached(*step);
  title->SetText(StageModel::GetStageTitle(goal).second);
  check->SetActive(isReached);
  next->SetActive(!isReached && highest >= record->from);
  road->fill = std::clamp(static_cast<float>(highest - record->from) /
                              static_cast<float>(std::max(goal - record->from, 1)),
                          0.f, 1.f);
  off->SetActive(!StagePassModel::IsBought(*step));
  ItemTiles::Show(boxes, step->freeProduction());
  ItemTiles::Show(premiumBox, step->premiumProduction());
  Mark(boxes, StagePassModel::GetFreeState(*step), &UI_ChapterPassListItem::OnEventFree);
  Mark(premiumBox, StagePassModel::GetPremiumState(*step), &UI_ChapterPassListItem::OnEventPremium);
}

void UI_ChapterPassListItem::Mark(const std::vector<Ref<Tandrel::ItemBox>>& tiles, PassReward state,
                                  void (UI_ChapterPassListItem::*onTap)()) {
  const bool isTaken = state == PassReward::Taken;
  for (const auto& tile : tiles) {
    tile->SetAlarmFlag(state == PassReward::Waiting)
        .SetEquipedFlag(isTaken)
        .SetEvent({this, onTap});
    tile->GetIcon().Owner().SetAlpha(isTaken ? 0.45f : 1);
  }
}

void UI_ChapterPassListItem::Raise(PopupEventType type) {
  const auto tapped = std::make_shared<PopupScrollData>();
  tapped->identifier = record->identifier;
  tapped->type = type;
  Select(tapped);
}

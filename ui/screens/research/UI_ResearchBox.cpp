#include "ui/screens/research/UI_ResearchBox.h"

#include <algorithm>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/save/records/UserInfoResearch.h"
#include "game/save/records/UserInfoStage.h"
#include "game/text/StringUtil.h"
#include "progression/growth/ResearchModel.h"
#include "tables/common/SpriteResourceModel.h"
#include "ui/kit/text/ChangeText.h"
#include "ui/screens/research/ResearchText.h"

COMPONENT(UI_ResearchBox)

using Tandrel::StringUtil;

void UI_ResearchBox::Set(int place) {
  num = place;
  Refresh();
}

void UI_ResearchBox::Refresh() {
  token.Cancel();
  const auto now = ResearchModel::nowResearchs().at(static_cast<size_t>(num));
  identifier = now ? now->identifier : "";
  const bool isOpen =
      num == 0 || StageModel::GetNormalStageInfo()->highestStage >= ResearchModel::slotOpenStage();
  const bool isRunning = isOpen && now && ResearchText::TimeLeft(identifier) >= Duration();
  unable->SetActive(!isOpen);
  empty->SetActive(isOpen && !isRunning);
  enable->SetActive(isRunning);
  if (!isOpen)
    unableLabel->SetText(StringUtil::GetString(
        "research_slot_opens",
        StringUtil::GetString("Chapter") + " " +
            StageModel::GetStageTitle(ResearchModel::slotOpenStage()).second));
  if (!isRunning) return;
  icon->SetSprite(SpriteResourceModel::GetSprite(ResearchModel::GetIcon(identifier)));
  title->SetText(ResearchModel::GetLocalName(identifier));
  level->SetText(ResearchText::LevelText(identifier));
  ResearchText::ShowValue(*info, identifier);
  ShowTime();
  timer.emplace(token.Renew());
  timer->StartAlarm(DateTimeUtil::ToDateTime(now->updateDate), {this, &UI_ResearchBox::ShowTime},
                    {});
}

void UI_ResearchBox::ShowTime() {
  const Duration left = ResearchText::TimeLeft(identifier);
  const double whole = ResearchModel::GetUpgradeSeconds(identifier);
  time->SetText(ResearchText::TimeLeftText(identifier));
  gauge->fill =
      whole > 0 ? static_cast<float>(std::clamp(left.TotalSeconds() / whole, 0.0, 1.0)) : 0;
}

void UI_ResearchBox::OnClick() {
  if (!identifier.empty()) onEvent(identifier);
}

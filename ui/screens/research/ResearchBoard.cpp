#include "ui/screens/research/ResearchBoard.h"

#include <memory>

#include "battle/stages/StageModel.h"
#include "engine/content/ContentType.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/PopupConnector.h"
#include "game/save/records/UserInfoStage.h"
#include "game/text/StringUtil.h"
#include "progression/growth/ResearchModel.h"
#include "tables/growth/DB_Research.h"
#include "ui/hud/BattlePower.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/screens/research/Page_Inventory_Research.h"
#include "ui/screens/research/Popup_StudyComplete.h"
#include "ui/screens/research/UI_ResearchBox.h"

COMPONENT(ResearchBoard)
COMPONENT(Page_Inventory_Research)
COMPONENT(Page_Veldan_Research)

using Tandrel::StringUtil;

namespace {

// What is under way can be finished at once.
void OpenRunning(const std::string& research, const Callback<void()>& onChange) {
  const auto popup = PopupConnector::Show<Popup_StudyComplete>();
  if (!popup) return;
  const auto onEvent = [onChange](Popup_StudyComplete& self, const PopupEventDataPtr& data,
                                  PopupEventType type) {
    if (type != PopupEventType::ImmediatelyComplete ||
        !ResearchModel::PurchaseResearch(data->identifier))
      return;
    self.Hide();
    onChange();
    BattlePower::Show();
  };
  popup->SetData(research).SetEvent({popup.Get(), onEvent});
}

void ResearchSelect(const BottomMenuEvent& event) {
  const std::string& research = event.Value();
  if (!ResearchModel::Get(research)) return;
  if (ResearchModel::CheckUpgrade(research))
    OpenRunning(research, event.onChange);
  else if (ResearchModel::StartResearch(research))
    event.onChange();
}

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::ResearchSelect, ResearchSelect)

void ResearchBoard::OnCreate() {
  scroll->onSelect += {this, &ResearchBoard::OnSelect};
  for (const auto& box : boxes) box->onEvent = {this, &ResearchBoard::OnClickBox};
}

void ResearchBoard::ShowFromStart() {
  int first = 0;
  while (first < ResearchModel::count() &&
         ResearchModel::IsLevelMax(ResearchModel::Get(first)->name()))
    ++first;
  scroll->ShowFirst(first % ResearchModel::count());
}

void ResearchBoard::Refresh() {
  // What ends makes room, and what is studied beside it may move up.
  ResearchModel::SubscribeNowResearches({this, &ResearchBoard::OnFinished});
  const bool hasTwo =
      StageModel::GetNormalStageInfo()->highestStage >= ResearchModel::slotOpenStage();
  state->SetText(Format("{0} {1}/{2}", StringUtil::GetString("research_study"),
                        ResearchModel::GetNowResearchingCount(), hasTwo ? 2 : 1));
  for (size_t place = 0; place < boxes.size(); ++place) boxes[place]->Set(static_cast<int>(place));
  std::vector<std::shared_ptr<ScrollData>> rows;
  for (int i = 0; i < ResearchModel::count(); ++i)
    rows.push_back(std::make_shared<ScrollData>(ResearchModel::Get(i)->name()));
  scroll->Replace(rows);
}

void ResearchBoard::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  Raise(BottomEventType::ResearchSelect, std::static_pointer_cast<ScrollData>(record)->identifier);
}

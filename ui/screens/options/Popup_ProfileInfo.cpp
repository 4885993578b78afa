#include "ui/screens/options/Popup_ProfileInfo.h"

#include <algorithm>
#include <memory>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/ToastMessageConnector.h"
#include "game/items/InventoryModel.h"
#include "game/items/ProfileModel.h"
#include "game/text/StringUtil.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/hero/CostumeModel.h"
#include "tables/hero/DB_UserCostume.h"
#include "tables/hero/DB_UserProfile.h"
#include "tables/quests/DB_QuestMain.h"
#include "ui/kit/items/UserBox.h"
#include "ui/kit/tabs/TabPanel.h"

COMPONENT(Popup_ProfileInfo)
COMPONENT(UI_ProfileInfoListItem)

namespace {

std::string SourceOf(const std::string& item) {
  for (const auto& costume : CostumeModel::GetList())
    if (CostumeModel::BringsProfile(*costume, item)) return CostumeModel::GetTitle(costume->name());
  const auto quest = DB_QuestMain::FindEntity([&](const DB_QuestMain& row) {
    return std::ranges::any_of(row.reward(), [&](const auto& one) { return one.first == item; });
  });
  if (quest) return Tandrel::StringUtil::GetString("quest_main_quest_order", quest->order());
  // An ally's picture bears his name.
  return InventoryModel::GetLocalText(item);
}

}  // namespace

void Popup_ProfileInfo::OnCreate() { scroll->onSelect += {this, &Popup_ProfileInfo::OnSelect}; }

BasePopup& Popup_ProfileInfo::_Show() {
  iconID = EquipmentModel::GetNowEquip(EquippedType::ProfileIcon);
  frameID = EquipmentModel::GetNowEquip(EquippedType::ProfileFrame);
  tabPanel->Set().SetClick({this, &Popup_ProfileInfo::Select});
  Select(0);
  return BasePopup::_Show();
}

void Popup_ProfileInfo::Select(int tab) {
  isFrame = tab == 1;
  tabPanel->Select(tab);
  scroll->Clear();
  _Refresh();
}

std::string Popup_ProfileInfo::Chosen() const { return isFrame ? frameID : iconID; }

BasePopup& Popup_ProfileInfo::_Refresh() {
  std::vector<std::shared_ptr<ProfileScrollData>> rows;
  for (const auto& row : isFrame ? ProfileModel::GetFrameList() : ProfileModel::GetIconList()) {
    rows.push_back(std::make_shared<ProfileScrollData>());
    rows.back()->identifier = row->name();
    rows.back()->isSelect = row->name() == Chosen();
  }
  scroll->Replace(rows);
  box->Set()
      .SetIcon(iconID.empty() ? CostumeModel::GetProfileIcon() : ProfileModel::GetIcon(iconID))
      .SetFrame(frameID.empty() ? CostumeModel::GetProfileFrame() : ProfileModel::GetIcon(frameID));
  itemName->SetText(Chosen().empty() ? "" : InventoryModel::GetLocalText(Chosen()));
  return *this;
}

void Popup_ProfileInfo::OnSelect(const std::shared_ptr<ScrollRecord>& record) {
  const std::string& item = std::static_pointer_cast<ProfileScrollData>(record)->identifier;
  if (!CostumeModel::OwnsProfile(item))
    return ToastMessageConnector::Tell("profile_comes_with", SourceOf(item));
  (isFrame ? frameID : iconID) = item;
  _Refresh();
}

void Popup_ProfileInfo::OnClickConfirm() {
  auto data = std::make_shared<ProfilePopupData>();
  data->icon = iconID;
  data->frame = frameID;
  Raise(PopupEventType::ProfileChange, data);
}

void UI_ProfileInfoListItem::Show() {
  const std::string& item = record->identifier;
  box->Set();
  if (ProfileModel::GetType(item) == InventoryType::ProfileFrame)
    box->SetFrame(ProfileModel::GetIcon(item));
  else
    box->SetIcon(ProfileModel::GetIcon(item));
  select->SetActive(record->isSelect);
  lock->SetActive(!CostumeModel::OwnsProfile(item));
}

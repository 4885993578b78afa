#pragma once

#include "tables/layer/RowPtr.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class DB_QuestDaily;
class Icon;
class Image;
class QuestInfo;
class ScrollList;
class Text;

// What is claimed, and where its reward flies from.
struct DailyQuestRewardData : PopupEventData {
  Ref<SceneObject> position;
};

// The quests of the day: what can be claimed first, then what is under way, then what is done.
class Popup_DailyQuest : public PopupOf<Popup_DailyQuest> {
 public:
  // Until the next day.
  Ref<Text> remainTime;
  Ref<ButtonSet> receiveAll;
  // Leads to where ads can be removed, while there are any.
  Ref<SceneObject> advertisement;
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, remainTime, receiveAll, advertisement, scroll)
  METHODS_OF(BasePopup, OnClickAllReceive, OnClickAdvertisement)

  BasePopup& _Show() override;
  BasePopup& _Refresh() override;

 protected:
  void OnCreate() override;

 private:
  std::vector<std::shared_ptr<ScrollData>> LoadData() const;
  void SetButton();
  void OnChange();
  void OnNewDay();
  void OnSelect(const std::shared_ptr<ScrollRecord>& record);
  void OnClickAllReceive();
  void OnClickAdvertisement() { Raise(PopupEventType::FocusSpecialShop); }
};

class UI_DailyQuestItem : public RowOf<ScrollData> {
 public:
  Ref<Text> info;
  Ref<Icon> icon;
  Ref<Text> reward;
  Ref<Image> gauge;
  Ref<ButtonSet> button;
  // Over a quest whose reward is taken.
  Ref<SceneObject> received;
  FIELDS(info, icon, reward, gauge, button, received)
  METHODS(OnClick)

 private:
  void Show() override;
  void Subscribe(QuestInfo&) { SetUI(); }
  void SetUI();
  void OnClick() { Select(record); }
};

#pragma once

#include "tables/gacha/GachaType.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ScrollList;
class Text;
namespace Tandrel {
class ItemBox;
}

// What a draw can give at each of its levels, and how often.
class Popup_GachaInfo : public PopupOf<Popup_GachaInfo> {
 public:
  Ref<Text> level;
  Ref<SceneObject> prevArrow;
  Ref<SceneObject> nextArrow;
  Ref<ScrollList> scroll;
  FIELDS_OF(BasePopup, level, prevArrow, nextArrow, scroll)
  METHODS_OF(BasePopup, OnClickPrev, OnClickNext)

  // At the player's level.
  Popup_GachaInfo& SetData(GachaType type);
  Popup_GachaInfo& Select(int64_t level);

 private:
  void OnClickPrev() { Select(num - 1); }
  void OnClickNext() { Select(num + 1); }

  GachaType type = GachaType::None;
  int64_t num = -1;
};

// `identifier` is the item.
struct GachaInfoData : ScrollData {
  double chance = 0;
};

class UI_GachaInfoItem : public RowOf<GachaInfoData> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> grade;
  Ref<Text> title;
  Ref<Text> value;
  FIELDS(box, grade, title, value)

 private:
  void Show() override;
};

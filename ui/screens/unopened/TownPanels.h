#pragma once

#include <string>

#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ChangeText;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class LongPressButton;
}

// A building's level and what the next one costs, in few words.
class TownBasePopupPanel : public PopupOf<TownBasePopupPanel> {
 public:
  Ref<Text> textTitle;
  Ref<Text> textDescription;
  FIELDS_OF(BasePopup, textTitle, textDescription)
  METHODS_OF(BasePopup, OnClickLevelUpBtn)

  BasePopup& _Set(const std::string& building) override;
  BasePopup& _Refresh() override;

 protected:
  // With the level in its place.
  virtual const char* Title() const = 0;

 private:
  void OnClickLevelUpBtn();

  std::string identifier;
};
class Popup_Farm : public TownBasePopupPanel {
 public:
  FIELDS_OF(TownBasePopupPanel)

 protected:
  const char* Title() const override { return "Lv. {0} 농장"; }
};
class Popup_Market : public TownBasePopupPanel {
 public:
  FIELDS_OF(TownBasePopupPanel)

 protected:
  const char* Title() const override { return "Lv. {0} 거래소"; }
};

// What a farm gives, now and a level higher.
class UI_FacilityStatusItem : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> label;
  Ref<ChangeText> value;
  FIELDS(icon, label, value)

  UI_FacilityStatusItem& SetStatus(const std::string& farm);
};

// A building in a list, with its next level on a button to hold.
class UI_WorldTreeManageItem : public RowOf<ScrollData> {
 public:
  Ref<Image> icon;
  Ref<Text> levelAndName;
  Ref<PriceText> price;
  Ref<Tandrel::LongPressButton> longButton;
  FIELDS(icon, levelAndName, price, longButton)
  METHODS(OnClickLevelUP)

 private:
  void Show() override;
  void OnClickLevelUP();
};

#pragma once

#include <memory>
#include <string>

#include "engine/core/PerRun.h"
#include "town/scene/TownObjectBaseBehaviour.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class ChangeText;
class Image;
class PriceText;
class Text;
namespace Tandrel {
class IndicatorNew;
class ItemBox;
class LongPressButton;
}  // namespace Tandrel

// A building's level, and a button for the next. While it is open the town knows of it.
class TownBasePopupPanel : public PopupOf<TownBasePopupPanel> {
 public:
  Ref<Text> textTitle;
  Ref<Text> textDescription;
  FIELDS_OF(BasePopup, textTitle, textDescription)
  METHODS_OF(BasePopup, OnClickLevelUpBtn)

  BasePopup& _Show() override;
  BasePopup& _Set(const std::string& building) override;
  BasePopup& _Refresh() override;
  BasePopup& _Hide() override;

 protected:
  // With the level in its place.
  virtual const char* Title() const = 0;
  virtual std::string Description(const std::string& /*building*/) const { return ""; }

 private:
  void OnClickLevelUpBtn();

  std::string identifier;
  bool isOnStack = false;
};
class Popup_Farm : public TownBasePopupPanel {
 public:
  FIELDS_OF(TownBasePopupPanel)

 protected:
  const char* Title() const override { return "Lv. {0} 농장"; }
  std::string Description(const std::string& farm) const override;
};
class Popup_Market : public TownBasePopupPanel {
 public:
  // Taps on its goods lock them.
  static inline PerRun<bool> isLockMode;
  FIELDS_OF(TownBasePopupPanel)

 protected:
  const char* Title() const override { return "Lv. {0} 거래소"; }
};

// One of the goods, for a list in the market's panel.
class Popup_MarketInventoryItem : public Component {
 public:
  Ref<Image> imgProduce;
  Ref<SceneObject> goLocked;
  FIELDS(imgProduce, goLocked)
  METHODS(OnClick)

  Popup_MarketInventoryItem& Set(const std::shared_ptr<TownStorageInventoryItem>& item);

 private:
  void OnClick();

  std::shared_ptr<TownStorageInventoryItem> itemInfo;
};

// A market that bears its name and its level, and opens its panel.
class TownMarketBehaviour : public TownObjectBaseBehaviour {
 public:
  FIELDS_OF(TownObjectBaseBehaviour)

  void Refresh() override;
  void OnClick(Vec2 land) override;
};

// What a farm gives, now and a level higher.
class UI_FacilityStatusItem : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> label;
  Ref<ChangeText> value;
  FIELDS(icon, label, value)

  // Of one that raises a stat, and of one that grows something.
  UI_FacilityStatusItem& SetStatus(const std::string& farm);
  UI_FacilityStatusItem& SetOutput(const std::string& farm);
};

// A building in a list: what it gives, and a button that builds it or, held, raises it.
class UI_WorldTreeManageItem : public RowOf<ScrollData> {
 public:
  Ref<Image> icon;
  Ref<Text> levelAndName;
  // How long a flower takes; the stat that it raises.
  Ref<Text> outputPerSecond;
  Ref<Text> info;
  // What it waits for.
  Ref<Text> necessaryCondition;
  Ref<ButtonSet> buildOnBtn;
  Ref<PriceText> buildPrice;
  Ref<ButtonSet> levelUp;
  Ref<PriceText> price;
  Ref<Tandrel::LongPressButton> longButton;
  Ref<Tandrel::IndicatorNew> marker;
  FIELDS(icon, levelAndName, outputPerSecond, info, necessaryCondition, buildOnBtn, buildPrice,
         levelUp, price, longButton, marker)
  METHODS(OnClickBuild, OnClickLevelUP)

 private:
  void Show() override;
  void OnClickBuild();
  void OnClickLevelUP();
};

#pragma once

#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "ui/kit/popup/BasePopup.h"

class Image;
class Text;
class UI_CurrencyInfoItem;
class UI_CurrencyInfoPackage;
namespace Tandrel {
class ItemBox;
}

// What a currency is for, where it is earned, and what the store has of it.
class Popup_CurrencyInfo : public PopupOf<Popup_CurrencyInfo> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> info;
  Ref<UI_CurrencyInfoPackage> package;
  std::vector<Ref<UI_CurrencyInfoItem>> items;
  FIELDS_OF(BasePopup, box, info, package, items)

  Popup_CurrencyInfo& Set(const std::string& currency);
  BasePopup& _Set(const std::string& currency) override { return Set(currency); }
  BasePopup& _Refresh() override;

 private:
  void RaiseAbout(PopupEventType type, const std::string& value);

  std::string identifier;
};

// A place where it is earned, and the way there.
class UI_CurrencyInfoItem : public Component {
 public:
  Ref<Image> icon;
  Ref<Text> title;
  Ref<SceneObject> button;
  FIELDS(icon, title, button)
  METHODS(OnClick)

  Callback<void(const std::string&)> onEvent;

  // An InventoryShortcutType's name.
  void Set(const std::string& place);

 private:
  void OnClick() { onEvent(identifier); }

  std::string identifier;
};

// A product of the store that gives it.
class UI_CurrencyInfoPackage : public Component {
 public:
  Ref<Text> itemName;
  Ref<SceneObject> bonus;
  Ref<Text> bonusValue;
  Ref<Text> price;
  std::vector<Ref<Tandrel::ItemBox>> items;
  FIELDS(itemName, bonus, bonusValue, price, items)
  METHODS(OnClick)

  PopupCallback onEvent;

  void Set(const std::string& product);

 private:
  void RaiseAbout(PopupEventType type, const std::string& value);
  void OnClick() { RaiseAbout(PopupEventType::BuyInAppItem, identifier); }

  std::string identifier;
};

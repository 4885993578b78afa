#pragma once

#include <string>
#include <vector>

#include "ui/kit/pages/PageOf.h"

class Animator;
class Text;
class UIGradeTag;
class UI_TreasureSlotItem;
namespace Tandrel {
class ItemBox;
}

// A page about a single item. Whoever opens one hears what the player taps there.
class ItemPage : public PageOf<ItemPage> {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> itemName;
  FIELDS(box, itemName)

  BaseMenuPage& _Set(const std::string& item) override;
  BaseMenuPage& _Refresh() override;

 protected:
  std::string identifier;
};

// How many of something to use up, from 1 to 10.
class Page_ConsumableUse : public ItemPage {
 public:
  Ref<Text> info;
  Ref<Text> useCount;
  FIELDS_OF(ItemPage, info, useCount)
  METHODS(OnClickMinus, OnClickPlus, OnClickMin, OnClickMax, OnClickUse)

  BaseMenuPage& _Set(const std::string& item) override;
  BaseMenuPage& _Refresh() override;

 private:
  void SetCount(int value);
  void OnClickMinus() { SetCount(count - 1); }
  void OnClickPlus() { SetCount(count + 1); }
  void OnClickMin() { SetCount(1); }
  void OnClickMax() { SetCount(10); }
  void OnClickUse() { Raise(BottomEventType::ConsumableUse); }

  int count = 1;
};
class Page_EquipInfo : public Page_ConsumableUse {
 public:
  FIELDS_OF(Page_ConsumableUse)
};

// What wearing it gives.
class Page_EquipOption : public ItemPage {
 public:
  Ref<UIGradeTag> grade;
  Ref<Text> OwnInfo;
  FIELDS_OF(ItemPage, grade, OwnInfo)
  METHODS(OnClick)

  BaseMenuPage& _Refresh() override;

 private:
  void OnClick() { Raise(BottomEventType::EquipmentOptionChange); }
};
class Page_PetInfo : public Page_EquipOption {
 public:
  FIELDS_OF(Page_EquipOption)
};

// Gives up the trial for a promotion.
class Page_TierUPChallenge : public PageOf<Page_TierUPChallenge> {
 public:
  METHODS(OnClickEquip)

 private:
  void OnClickEquip() { Raise(BottomEventType::TierUPChallengeCancel); }
};

// A treasure that grows.
class Page_TreasureInfo : public PageOf<Page_TreasureInfo> {
 public:
  Ref<UI_TreasureSlotItem> item;
  FIELDS(item)
  METHODS(OnClickEquipped, OnClickExpUp)

  // The category, from 1.
  BaseMenuPage& _Select(int category) override;
  void PlayExpUp();

 private:
  void OnClickEquipped() { Raise(BottomEventType::EquipTreasure); }
  void OnClickExpUp() { Raise(BottomEventType::TreasureExpUP); }
};

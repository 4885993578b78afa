#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ui/kit/events/BottomEventData.h"

class Text;
class UIGradeTag;
class UI_EquipOptionItem;
namespace Tandrel {
class ItemBox;
}

// What a page about a single item shows (ItemPages.h). It tells what the player taps there.
class ItemPanel : public Component {
 public:
  Ref<Tandrel::ItemBox> box;
  Ref<Text> itemName;
  FIELDS(box, itemName)

  BottomCallback onEvent;

  void SetData(const std::string& item);
  void ShowFromStart() {}
  // Nothing as long as there is no item.
  void Refresh();

 protected:
  virtual void SetUI();

  std::string identifier;
};

// How many of something to use up.
class UI_Page_ConsumableUse : public ItemPanel {
 public:
  Ref<Text> info;
  Ref<Text> useCount;
  FIELDS_OF(ItemPanel, info, useCount)
  METHODS(OnClickMinus, OnClickPlus, OnClickMin, OnClickMax, OnClickUse)

  void ShowFromStart() { SetCount(1); }

 private:
  static constexpr int most = 10;

  void SetUI() override;
  void SetCount(int value);
  void OnClickMinus() { SetCount(count - 1); }
  void OnClickPlus() { SetCount(count + 1); }
  void OnClickMin() { SetCount(1); }
  void OnClickMax() { SetCount(most); }
  void OnClickUse() { onEvent(nullptr, BottomEventType::ConsumableUse); }

  int count = 1;
};

// What wearing it gives, and its options.
class UI_Page_EquipOption : public ItemPanel {
 public:
  Ref<UIGradeTag> grade;
  Ref<Text> OwnInfo;
  std::vector<Ref<UI_EquipOptionItem>> infos;
  FIELDS_OF(ItemPanel, grade, OwnInfo, infos)
  METHODS(OnClick)

 protected:
  void SetUI() override;

 private:
  void OnClick() { onEvent(nullptr, BottomEventType::EquipmentOptionChange); }
};

// A grade, in its colour.
class PetTag : public Component {
 public:
  Ref<Text> tag;
  FIELDS(tag)

  void Set(int grade);
};

// One thing that a pet gives.
class PetStatusItem : public Component {
 public:
  Ref<Text> info;
  FIELDS(info)

  void Set(const std::string& status);
};

// A pet's card.
class UI_Page_PetInfo : public ItemPanel {
 public:
  std::vector<Ref<PetTag>> tags;
  // What it gives when it comes along, and what owning it gives.
  std::vector<Ref<PetStatusItem>> items;
  FIELDS_OF(ItemPanel, tags, items)

 private:
  void SetUI() override;
};

// Gives up the trial for a promotion.
class UI_Page_TierUpChallenge : public Component {
 public:
  METHODS(OnClickEquip)

  BottomCallback onEvent;

  void ShowFromStart() {}
  void Refresh() {}

 private:
  void OnClickEquip() { onEvent(nullptr, BottomEventType::TierUPChallengeCancel); }
};

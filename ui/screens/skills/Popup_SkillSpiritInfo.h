#pragma once

#include <string>
#include <vector>

#include "ui/kit/popup/BasePopup.h"

class ButtonSet;
class SkillCard;
namespace Tandrel {
class IndicatorNew;
}

// A skill of the hero, or a stone of his pet: what it does, and all that can be done with it. Its
// opener hears what the player wants; the arrows go on to others of its kind, so every event says
// which one is meant.
class Popup_SkillSpiritInfo : public PopupOf<Popup_SkillSpiritInfo> {
 public:
  Ref<SkillCard> card;
  Ref<ButtonSet> equipButton;
  Ref<ButtonSet> reinforeceButton;
  Ref<Tandrel::IndicatorNew> equipIndi;
  FIELDS_OF(BasePopup, card, equipButton, reinforeceButton, equipIndi)
  METHODS_OF(BasePopup, OnClickEquip, OnClickEnforce, OnClickInfo, OnClickBefore, OnClickAfter)

  Popup_SkillSpiritInfo& Set(const std::string& item);
  BasePopup& _Set(const std::string& item) override { return Set(item); }
  BasePopup& _Refresh() override;

 private:
  bool IsSkill() const;
  std::vector<std::string> Kind() const;
  void SetButton();
  void Step(int by);
  void OnClickEquip() { Raise(PopupEventType::SkillSpiritEquip, identifier); }
  void OnClickEnforce() { Raise(PopupEventType::SkillSpiritReinforcement, identifier); }
  void OnClickInfo() { Raise(PopupEventType::Help, identifier); }
  void OnClickBefore() { Step(-1); }
  void OnClickAfter() { Step(1); }

  std::string identifier;
};

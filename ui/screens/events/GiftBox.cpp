#include "ui/screens/events/GiftBox.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "game/items/ItemGrant.h"
#include "game/text/NumberDisplay.h"
#include "ui/kit/items/Icon.h"
#include "ui/kit/motion/AnimPlayer.h"

COMPONENT(GiftBox)

GiftBox& GiftBox::Set(const std::string& when, const OrderedMap<int64_t>& items) {
  label->SetText(when);
  size_t place = 0;
  for (const auto& [item, count] : items) {
    if (place == icons.size()) break;
    const auto [given, amount] = ItemGrant::Unpack(item, count);
    icons[place]->SetIcon(InventoryModel::GetIcon(given));
    icons[place]->SetCount("x" + Tandrel::NumberDisplay::Divided(amount));
    names[place++]->SetText(InventoryModel::GetLocalText(given));
  }
  for (size_t i = 0; i < icons.size(); ++i) {
    icons[i]->Owner().SetActive(i < place);
    names[i]->Owner().SetActive(i < place);
  }
  return *this;
}

void GiftBox::Idle() { anim->PlayAnimation("later"); }
void GiftBox::Active() { anim->PlayAnimation("active"); }
void GiftBox::Complete() { anim->PlayAnimation("complete"); }
void GiftBox::Play() { anim->PlayTrigger("reward"); }

#include "ui/kit/items/Icon.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "tables/common/SpriteResourceModel.h"

COMPONENT(Icon)

namespace {

void Show(Image& image, SpritePtr sprite, bool isGrey = false) {
  image.SetSprite(sprite);
  image.isGrey = isGrey;
}

// Hidden for an empty name.
void ShowByName(Image& image, const std::string& identifier, bool isGrey = false) {
  image.Owner().SetActive(!identifier.empty());
  if (!identifier.empty()) Show(image, SpriteResourceModel::GetSprite(identifier), isGrey);
}

}  // namespace

Icon& Icon::SetIcon(const std::string& identifier) {
  ShowByName(*icon, identifier);
  return *this;
}

Icon& Icon::SetIcon(SpritePtr sprite) {
  Show(*icon, sprite);
  return *this;
}

Icon& Icon::SetIcon(Ref<Image> image) {
  icon = std::move(image);
  return *this;
}

Icon& Icon::SetIconColor(Color color) {
  icon->color = color;
  return *this;
}

Icon& Icon::SetIconGray(const std::string& identifier) {
  ShowByName(*icon, identifier, true);
  return *this;
}

Icon& Icon::SetIconGray(SpritePtr sprite) {
  Show(*icon, sprite, true);
  return *this;
}

Icon& Icon::SetBackground(int num) {
  // An unknown item has no grade and looks like the least.
  background->SetSprite(backgroudSprs.at(std::clamp<int>(num, 0, backgroudSprs.size() - 1)));
  return *this;
}

Icon& Icon::SetBackground(const std::string& identifier) {
  ShowByName(*background, identifier);
  return *this;
}

Icon& Icon::SetCount(const std::string& text) {
  if (count) count->SetText(text);
  return *this;
}

Icon& Icon::SetCountColor(Color color) {
  if (count) count->color = color;
  return *this;
}

Icon& Icon::SetDeco(bool isOn) {
  if (deco) deco->SetActive(isOn);
  return *this;
}

#include "ui/kit/items/UserBox.h"

#include "engine/content/ContentType.h"
#include "engine/core/TextValue.h"
#include "ui/kit/items/Icon.h"

COMPONENT(UserBox)

namespace {

constexpr std::string_view framePrefix = "itembox_";
constexpr int frameCount = 7;

}  // namespace

UserBox& UserBox::Set() {
  icon->SetIcon("").SetBackground(0);
  return *this;
}

UserBox& UserBox::SetIcon(const std::string& identifier) {
  icon->SetIcon(identifier);
  return *this;
}

UserBox& UserBox::SetFrame(const std::string& identifier) {
  int number = 0;
  if (identifier.starts_with(framePrefix) &&
      FromText(std::string_view(identifier).substr(framePrefix.size()), number) && number >= 1 &&
      number <= frameCount)
    icon->SetBackground(number - 1);
  return *this;
}

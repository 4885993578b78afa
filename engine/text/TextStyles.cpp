/*
 * Looks up a shared text style by name, front to back, so that the first of two equal names wins.
 */
#include "engine/text/TextStyles.h"

#include <algorithm>

#include "engine/content/ContentType.h"

DATA_ASSET(TextStyles)

const NamedTextStyle* TextStyles::Find(std::string_view name) {
  const auto styles = DataAsset::Load<TextStyles>("TextStyles");
  if (!styles) return nullptr;
  const auto found = std::ranges::find(styles->style, name, &NamedTextStyle::name);
  return found == styles->style.end() ? nullptr : &*found;
}

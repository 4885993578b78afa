#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"
#include "engine/text/TextStyle.h"

// A look with a name. Where a text stands and breaks is its own affair.
struct NamedTextStyle : TextStyle {
  std::string name;
  Color color;
  FIELDS(name, color, size, bold, outlineColor, outlineWidth, shadow, shadowColor, gradient, shrink,
         lineSpacing)
};

// The looks that the game's texts share: assets/data/TextStyles.xml. Screens say style="title"
// instead of sizes and colours of their own.
class TextStyles : public DataAsset {
 public:
  std::vector<NamedTextStyle> style;
  FIELDS(style)

  // Null when there is none of that name.
  static const NamedTextStyle* Find(std::string_view name);
};

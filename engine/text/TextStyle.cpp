#include "engine/text/TextStyle.h"

#include "engine/core/TextValue.h"

bool FromText(std::string_view text, TextGradient& gradient) {
  text = Trim(text);
  const size_t gap = text.find_first_of(" ,");
  TextGradient parsed;
  if (gap == text.npos || !FromText(text.substr(0, gap), parsed.top) ||
      !FromText(text.substr(text.find_first_not_of(" ,", gap)), parsed.bottom))
    return false;
  gradient = parsed;
  return true;
}

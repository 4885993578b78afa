/*
 * Reads two colours, split at the first blank or comma, and changes the gradient only when both of
 * them can be read.
 */
#include "engine/text/TextStyle.h"

#include "engine/core/TextValue.h"

bool FromText(std::string_view text, TextGradient& gradient) {
  text = Trim(text);
  const size_t gap = std::min(text.find_first_of(" ,"), text.size());
  const size_t rest = std::min(text.find_first_not_of(" ,", gap), text.size());
  TextGradient parsed;
  if (!FromText(text.substr(0, gap), parsed.top) || !FromText(text.substr(rest), parsed.bottom))
    return false;
  gradient = parsed;
  return true;
}

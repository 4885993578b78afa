/*
 * Looks up a text by its identifier when the component starts, fills in the args and puts it on
 * the label.
 */
#include "shelf/text/LocalText.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"

namespace Tandrel {

COMPONENT(LocalText)
COMPONENT(LocalTextInGame)

void LocalText::OnStart() {
  const auto label = Owner().Find<Text>();
  if (!label) return Log::Error("\"" + Owner().Name() + "\" has no label for " + identifier);
  if (args.size() > 3)
    return Log::Error(identifier + " takes 3 args at most, not " + std::to_string(args.size()));
  const auto text = StringUtil::FindString(identifier);
  // Nothing found: the label keeps what it has.
  if (!text) return;
  // Places without an arg get an empty text: with only "7", Format receives "7", "" and "".
  const auto at = [&](size_t index) { return index < args.size() ? args[index] : ""; };
  label->SetText(args.empty() ? *text : Format(*text, at(0), at(1), at(2)));
}

}  // namespace Tandrel

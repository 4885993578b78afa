#include "ui/screens/results/Popup_NormalStageSuccess.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

COMPONENT(Popup_NormalStageSuccess)

using Self = Popup_NormalStageSuccess;

Self& Self::Set(const std::string&) { return NotBuiltYet("the popup of a victory"), *this; }
Self& Self::SetItems(const OrderedMap<int64_t>&) { return Set(""); }

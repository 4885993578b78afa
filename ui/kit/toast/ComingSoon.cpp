#include "ui/kit/toast/ComingSoon.h"

#include <string>

#include "engine/core/Log.h"
#include "game/fronts/ToastMessageConnector.h"

void ComingSoon(std::string_view what) {
  Log::Warning("nobody answers " + std::string(what));
  ToastMessageConnector::Tell("toast_contentsopen_enable_false");
}

#include "ui/kit/toast/ComingSoon.h"

#include "engine/core/Log.h"
#include "framework/text/StringUtil.h"
#include "ui/kit/toast/ToastMessageConnector.h"

void ComingSoon(std::string_view what) {
  NotBuiltYet(what);
  ToastMessageConnector::Message(Tandrel::StringUtil::GetString("toast_contentsopen_enable_false"));
}

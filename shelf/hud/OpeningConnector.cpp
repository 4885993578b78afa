/*
 * Passes calls on to the opening's popup if one has entered itself; a missing one is reported at
 * error level.
 */
#include "shelf/hud/OpeningConnector.h"

#include "engine/core/Log.h"
#include "ui/kit/popup/BasePopup.h"

bool OpeningConnector::IsEmpty() { return IsMissing("Openeing is Empty", LogLevel::Error); }

Ref<BasePopup> OpeningConnector::Show() {
  return Forward(IsEmpty(), [](BasePopup& popup) { popup._Show(); });
}

Ref<BasePopup> OpeningConnector::Hide() {
  return Forward(IsEmpty(), [](BasePopup& popup) { popup._Hide(); });
}

Ref<BasePopup> OpeningConnector::SetEvent(PopupCallback onComplete) {
  // The listener is captured by reference and moved from, so this relies on Forward running the
  // function before it returns.
  return Forward(IsEmpty(), [&](BasePopup& popup) { popup._SetEvent(std::move(onComplete)); });
}

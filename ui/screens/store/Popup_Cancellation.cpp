#include "ui/screens/store/Popup_Cancellation.h"

#include "engine/content/ContentType.h"
#include "ui/hud/menu/BottomMenuEvent.h"
#include "ui/kit/popup/PopupConnector.h"

COMPONENT(Popup_Cancellation)

namespace {

void Cancellation(const BottomMenuEvent&) { PopupConnector::Show<Popup_Cancellation>(); }

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::Cancellation, Cancellation)

#include "ui/screens/payment/Popup_Cancellation.h"

#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "ui/kit/events/BottomMenuEvent.h"

COMPONENT(Popup_Cancellation)

namespace {

void Cancellation(const BottomMenuEvent&) { PopupConnector::Show<Popup_Cancellation>(); }

}  // namespace

ANSWERS(BottomMenuEvent, BottomEventType::Cancellation, Cancellation)

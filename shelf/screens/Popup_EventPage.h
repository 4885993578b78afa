#pragma once

#include "ui/kit/popup/BasePopup.h"

// A page for an event of its own making, empty as yet.
class Popup_EventPage : public PopupOf<Popup_EventPage> {};

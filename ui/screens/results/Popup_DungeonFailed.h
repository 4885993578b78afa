#pragma once

#include "ui/framework/popup/BasePopup.h"

// A battle is lost: try again, or go home and grow stronger.
class Popup_DungeonFailed : public PopupOf<Popup_DungeonFailed> {};

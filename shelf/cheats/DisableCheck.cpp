/*
 * Logs the owner's name as an error when it is disabled, unless the game is quitting.
 */
#include "shelf/cheats/DisableCheck.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"

COMPONENT(DisableCheck)

void DisableCheck::OnDisable() {
  if (!Scenes::IsQuitting()) Log::Error("\"" + Owner().Name() + "\" was disabled");
}

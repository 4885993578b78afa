/*
 * The class stands whole in its header; only its COMPONENT line is here.
 */
#include "shelf/cameras/CameraManager.h"

#include "engine/content/ContentType.h"
#include "engine/field/Camera.h"
#include "engine/ui/Canvas.h"

COMPONENT(CameraManager)

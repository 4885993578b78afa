#include "engine/field/FieldGroup.h"

#include "engine/content/ContentType.h"

COMPONENT(FieldGroup)

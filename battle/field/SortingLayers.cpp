#include "engine/draw/Renderer.h"

// What lies before what on the field. The darkness of a transformation lies between the last two
// layers of fighters.
static const bool areLayersSet =
    (Renderer::SetSortingLayers({"Background", "FieldGround", "FieldObject", "FieldBattle",
                                 "FieldEffect", "BlackScreen", "FieldObjectTransition", "FieldText",
                                 "FieldFront"}),
     true);

#pragma once

#include "engine/core/Component.h"
#include "tables/common/GateName.h"

// Buttons that a newcomer does not need yet. They come when that content opens:
//
//   <LaterButtons limitType="Skill" anchor="fill"><Object id="group" anchor="fill"> ...
class LaterButtons : public Component {
 public:
  GateName limitType;
  Ref<SceneObject> group;
  FIELDS(limitType, group)

 protected:
  // Not before: the HUD sets up only what it sees when the scene starts.
  void OnUpdate() override;
};

#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Component.h"
#include "tables/common/GateName.h"

// Buttons that a newcomer does not need yet. They come when that content opens:
//
//   <LaterButtons limitType="Skill" anchor="fill"><Object id="group" anchor="fill">
//     <Use template="TownManagePanel" id="Build" .../>
//
// Each pops in and glows the first time that the player sees it; by its name it is known from then
// on.
class LaterButtons : public Component {
 public:
  GateName limitType;
  Ref<SceneObject> group;
  Template glow{"NewButtonGlow"};
  FIELDS(limitType, group, glow)

 protected:
  void OnStart() override;
  // Not before: the HUD sets up only what it sees when the scene starts.
  void OnUpdate() override;

 private:
  // Whether the player could see it just now, and has.
  bool Introduce(SceneObject& panel);

  std::vector<Ref<SceneObject>> strangers;
};

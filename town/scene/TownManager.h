#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"
#include "town/scene/TownObjectBaseBehaviour.h"

class TownBattle;
class TownCameraBehaviour;
class UI_EffectSpawner;

// The valley of the hub: every building in its place, and the land that is not open yet.
class TownManager : public Component {
 public:
  // Empty outside the hub.
  static inline Ref<TownManager> Instance;
  static inline Ref<TownBattle> Battle;

  // What the player gains here flies to its counter.
  Ref<UI_EffectSpawner> UIEffectSpawner;
  Ref<TownCameraBehaviour> townCamera;
  std::vector<TownBuildingArrangementData> buildingArrangementList;
  Template building;
  // What lies over the land of each extension, from the first on.
  std::vector<Ref<SceneObject>> goMapExpands;
  FIELDS(UIEffectSpawner, townCamera, buildingArrangementList, building, goMapExpands)

  // None for what the town has no place for.
  Ref<TownObjectBaseBehaviour> Find(const std::string& objectId) const;
  void LookAt(const TownObjectBaseBehaviour& view);
  // Opens the land that the tree has made room for, after so many seconds.
  Task<> PlayTownBoundExtend(double after = 0);

  // The panels of the town that are open, the newest last. Only that one can be closed.
  void OpenPopup(Component& panel);
  void ClosePopup(Component& panel);
  bool IsPopupOpen() const;

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void OnBuilt(const std::string& objectId);
  void OnLevelUp(const std::string& objectId);
  void RefreshAll();

  std::vector<Ref<TownObjectBaseBehaviour>> townObjects;
  // Built while a popup lay over the town.
  std::vector<std::string> news;
  std::vector<Ref<Component>> popupStack;
  double nextCollect = 0;
};

#pragma once

#include <string>

#include "engine/content/Template.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"
#include "tables/layer/RowPtr.h"

class DB_QuestIndicator;

namespace Tandrel {

class QuestSystemSO;

// Marks a button, or a building of the town, at which the tutorial's arrow can point. The quest
// system decides when.
//
//   <ButtonSet key="..."><add><IndicatorNew indicatorName="Btn_Skill1"/></add></ButtonSet>
class IndicatorNew : public Component {
 public:
  // A member of IndicatorType. Whoever changes it calls Register.
  std::string indicatorName;
  // How far the arrow stands from the target, how it is turned, and its size. Worked out from where
  // the target stands unless told to keep them.
  bool customInterpolation = false;
  Vec2 interpolation;
  bool customAngle = false;
  float angle = 0;
  bool customScale = false;
  float scale = 1;
  // Can be pointed at while it is switched off.
  bool isDestroyRemove = false;
  // Never in a battle.
  bool ignoreBattleScene = false;
  FIELDS(indicatorName, customInterpolation, interpolation, customAngle, angle, customScale, scale,
         isDestroyRemove, ignoreBattleScene)

  // Of the row last shown.
  int step = 0;
  // Whether the target is something in the world.
  bool isField = false;
  bool show = false;

  void Register();
  // Another target's, for rows that go on to another record; none for an empty name.
  void Mark(const std::string& name);
  // Points at it, when whoever has something to say first has said it.
  void SetIndi(RowPtr<DB_QuestIndicator> data);
  void Release();
  // Whether it stands in the upper half of what the camera sees.
  bool IsAboveCamera() const;

 protected:
  void OnEnable() override { Register(); }
  void OnLateUpdate() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  Task<> RegisterLater(CancelSource cancel);
  void Place();
  void CreateInstantiate();
  // What the arrow stands on: the popup or the part of the screen, so that the target's neighbours
  // do not hide it. In the field, the target itself.
  SceneObject& Ground() const;
  void Follow();

  // Of the arrow, from where the target stands just now.
  Vec2 offset;
  float turn = 0;
  Ref<SceneObject> go;
  Ref<QuestSystemSO> questSystemSO;
  CancelSource waiting;
};

}  // namespace Tandrel

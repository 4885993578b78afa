#pragma once

#include <vector>

#include "shelf/views/IUIStateObject.h"
#include "shelf/views/UIBaseView.h"

namespace Orvik {

// Shows other objects in each of its states.
class UIStateObject : public UIBaseView, public IUIStateObject {
 public:
  std::vector<Ref<SceneObject>> goOns;
  std::vector<Ref<SceneObject>> goOffs;
  std::vector<Ref<SceneObject>> goSelecteds;
  std::vector<Ref<SceneObject>> goDeselecteds;
  std::vector<Ref<SceneObject>> goAlarms;
  FIELDS_OF(UIBaseView, goOns, goOffs, goSelecteds, goDeselecteds, goAlarms)

  // The state last set.
  UIStateType StateType() const { return stateType; }
  void Set(UIStateType type) override;

 private:
  UIStateType stateType = UIStateType::locked;
};

class UIMenuButton : public UIStateObject {};

}  // namespace Orvik

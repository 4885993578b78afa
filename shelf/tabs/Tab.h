/*
 * Holds the looks of a single tab and the one listener for its taps.
 */
#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

// A tab that stands by itself.
class Tab : public Component {
 public:
  Ref<SceneObject> select;
  Ref<SceneObject> lockObj;
  Ref<SceneObject> alarm;
  FIELDS(select, lockObj, alarm)
  METHODS(OnClick)

  virtual void Init() { onClick = nullptr; }
  // Call it before SetClick, for Init drops the listener.
  Tab& Set();
  Tab& TurnOn(bool isOn);
  // Changes the looks only; OnClick does not ask for it.
  Tab& Lock(bool isLock);
  Tab& SetAlarm(bool isOn);
  Tab& SetClick(Callback<void()> value);
  void OnClick() { onClick(); }

 private:
  Callback<void()> onClick;
};

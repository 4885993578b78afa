#pragma once

#include "engine/core/Event.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Image.h"

// A value that the player drags along a track.
//
//   <Slider sprite="gauge_back" fillSprite="gauge_fill" knob="slider_knob" onChange="OnVolume"/>
class Slider : public Image, public PointerListener {
 public:
  // The code calls SetValue.
  float value = 0;
  float min = 0;
  float max = 1;
  // Takes whole numbers only.
  bool isWhole = false;
  bool interactable = true;
  // Covers the track up to the value.
  SpritePtr fillSprite = nullptr;
  // Marks the value.
  SpritePtr knob = nullptr;
  // Told at once, whether the player or the code changes it.
  Event<float> onChange;
  // With the value at which the finger lets go.
  Event<float> onRelease;
  FIELDS_OF(Image, value, min, max, isWhole, interactable, fillSprite, knob, onChange, onRelease)

  void SetValue(float wanted);

  void Draw(Painter& painter) override;
  void OnClick(const PointerEvent& event) override {
    Follow(event);
    onRelease(value);
  }
  bool TakesDrag(Vec2 way) override;
  void OnDragBegin(const PointerEvent& event) override { Follow(event); }
  void OnDrag(const PointerEvent& event) override { Follow(event); }
  void OnDragEnd(const PointerEvent&) override { onRelease(value); }

 protected:
  void OnCreate() override;

 private:
  float Fraction() const { return max > min ? (value - min) / (max - min) : 0; }
  float Allowed(float wanted) const;
  void Follow(const PointerEvent& event);
  void Show();

  Ref<Image> filled;
  Ref<Box> handle;
};

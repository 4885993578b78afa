#pragma once

#include "engine/core/Component.h"

class Image;

// How far the start has come, from 0 to 1. It glides from mark to mark and never goes back.
class TitleGauge : public Component {
 public:
  Ref<Image> imgFilled;
  FIELDS(imgFilled)

  // In so many seconds, unless it has come or is on its way that far already.
  void GlideTo(float mark, double seconds = 0.2);

 private:
  void Show(double fill);

  float goal = 0;
};

#include "ui/screens/title/TitleGauge.h"

#include "engine/content/ContentType.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Image.h"

COMPONENT(TitleGauge)

void TitleGauge::GlideTo(float mark, double seconds) {
  if (mark <= goal) return;
  goal = mark;
  Tween::Value(imgFilled->fill, mark, seconds, {this, &TitleGauge::Show})
      .Ease(Ease::Linear)
      .RealTime();
}

void TitleGauge::Show(double fill) { imgFilled->fill = static_cast<float>(fill); }

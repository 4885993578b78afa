#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "engine/motion/Animator.h"
#include "shelf/motion/AnimationEventTrigger.h"

namespace {

class Drummer : public Component {
 public:
  std::string played;
  METHODS(Drum, Clap)
  void Drum() { played += "drum "; }
  void Clap() { played += "clap "; }
};
COMPONENT(Drummer)

}  // namespace

TEST(AnimationEvents, CallByNumberWhatTheirObjectSays) {
  Driver game;
  Assets::Define("data", "Beat", R"(<AnimatorData><state name="beat">
      <call time="0.1" method="OnAnimationEvent" number="1"/>
      <call time="0.2" method="OnAnimationEvent" number="0"/>
      <call time="0.3" method="OnAnimationEvent" number="7"/></state></AnimatorData>)");
  Assets::Define("templates", "Band", R"(<Drummer>
      <AnimationEventTrigger onEvent="Drum, Clap"><add><Animator data="Beat"/></add>
      </AnimationEventTrigger></Drummer>)");
  const auto& band = Template("Band").Make<Drummer>();
  game.Run(0.5);
  EXPECT_EQ(band.played, "clap drum ");
}

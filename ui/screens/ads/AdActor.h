#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/Ref.h"

class CharacterSpineSO;
class Skeleton;
struct ActionOrder;
enum class CharacterSoundType : int;

// One who acts on an ad's stage, by real time.
class AdActor : public Component {
 public:
  Ref<Skeleton> figure;
  Ref<SceneObject> shadow;
  FIELDS(figure, shadow)

  // Somebody else from now on. Foes look to the left.
  void Dress(Ref<CharacterSpineSO> who, bool isFoe);
  // With all that belongs to it; stands when it is over. Null for what he cannot do.
  const ActionOrder* Act(const std::string& name);
  void WalkTo(float x, double seconds);
  // Is hit, with what such a hit looks like.
  void Suffer(const std::string& hit);
  // The last blow: flies off.
  void Fall(const std::string& hit);

  CharacterSpineSO& Body() const { return *body; }

 private:
  void ShowEffects(const ActionOrder& action);
  void PlaySound(std::string_view action) const;
  void SetGlow(double value);

  Ref<CharacterSpineSO> body;
};

/*
 * Extends the hero's battle with companions and a record of hits. Watch places a foe and listens
 * to its health; each change adds to one shared list, which HitsOf sorts by attacker and by skill
 * or plain strike.
 */
#pragma once

#include <vector>

#include "characters/allies/ColleagueBehaviour.h"
#include "characters/allies/PetBehaviour.h"
#include "engine/core/Time.h"
#include "tests/characters/allies/Companions.h"
#include "tests/characters/hero/HeroInBattle.h"

// The hero with an ally and a pet; what they do to the foes is written down.
class PartyInBattle : public HeroInBattle, protected Companions {
 protected:
  struct Hit {
    double time;
    std::shared_ptr<ActionInfo> info;
    Ref<EnemyBehaviour> foe;
    float delay;
  };

  PartyInBattle() {
    Prepare(party);
    Give("Accuracy", 1e9);
  }

  // One who notes what strikes him.
  Ref<EnemyBehaviour> Watch(float x, double health = 1e15) {
    // By default so much health that the foe outlives the test.
    const auto foe = Put(x, health);
    foe->HealthInfo().onNowHealthPowerChanged +=
        [this, foe](const std::shared_ptr<ActionInfo>& info, double, double, float delay) {
          hits.push_back({Time::Game(), info, foe, delay});
        };
    return foe;
  }
  std::vector<Hit> HitsOf(CharacterType type, bool isSkill = false) const {
    std::vector<Hit> found;
    // A hit whose attacker is gone is left out, even if it landed.
    for (const Hit& hit : hits)
      if (hit.info->Attacker && hit.info->Attacker->CharacterType() == type &&
          hit.info->IsSkill == isSkill)
        found.push_back(hit);
    return found;
  }

  // Looks the ally up on each call, so after a change it is the new one.
  ColleagueBehaviour& ally() { return *party.colleague; }
  PetBehaviour& pet() { return *party.pet; }

  std::vector<Hit> hits;
};

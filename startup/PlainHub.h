#pragma once

#include <string_view>

#include "engine/core/Component.h"

class BigInteger;
class Text;

// The hub while its town is being built: a clearing with the hero, his name and his gold, and the
// gate to the road.
class PlainHub : public Component {
 public:
  Ref<Text> userName;
  Ref<Text> gold;
  // On the gate.
  Ref<Text> nextStage;
  FIELDS(userName, gold, nextStage)
  METHODS(OnClickGate)

 protected:
  void OnStart() override;

 private:
  // To the next stage, or where the road ends at present once more to the last.
  void OnClickGate();
  void ShowGold(const BigInteger& amount, const BigInteger& added, std::string_view eventName);
};

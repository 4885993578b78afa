#pragma once

#include <string_view>

#include "engine/core/Component.h"

class BigInteger;
class Text;

// The hub while its town is being built: a clearing, the hero, his name and his gold.
class PlainHub : public Component {
 public:
  Ref<Text> userName;
  Ref<Text> gold;
  FIELDS(userName, gold)

 protected:
  void OnStart() override;

 private:
  void ShowGold(const BigInteger& amount, const BigInteger& added, std::string_view eventName);
};

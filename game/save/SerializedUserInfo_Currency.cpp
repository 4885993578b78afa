/*
 * Carries gold and the other currencies between state and save, the gold as one text of word and
 * amount.
 */
#include "game/save/SerializedUserInfo_Currency.h"

#include "framework/saved/UserInfoBigInteger.h"

namespace {

constexpr std::string_view word = "Gold";

}  // namespace

void ToJson(JsonWriter& json, const SerializedGold& gold) {
  json.Text(std::string(word) + gold.amount.ToString());
}

void FromJson(const JsonSource& json, SerializedGold& gold) {
  gold = {};
  std::string text;
  FromJson(json, text);
  if (text.empty()) return;
  bool isNamed = false;
  // "Gold12345" loses the word and leaves "12345"; where the word is missing, isNamed stays false
  // and the text is refused.
  for (size_t place; (place = text.find(word)) != text.npos; isNamed = true)
    text.erase(place, word.size());
  const auto amount = BigInteger::Parse(text);
  if (!isNamed || !amount) json.Fail("an amount of gold");
  gold.amount = *amount;
}

void SerializedUserInfo_Currency::SerializeInfo(const UserInfoModel& state) {
  gold.amount = state.gold->value;
  Serialize(state.currencies, currencies);
}

void SerializedUserInfo_Currency::Overwrite(UserInfoModel& state) {
  // The word also serves as the identifier of the new record.
  state.gold = MakeRecord<UserInfoBigInteger>(std::string(word), gold.amount);
  state.currencies = Restore(currencies);
}

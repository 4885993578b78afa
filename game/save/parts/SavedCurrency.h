/*
 * Keeps gold in a big-integer record of its own, apart from the list of 64-bit records for
 * currencies.
 */
#pragma once

#include "game/save/parts/SavedPart.h"

class UserInfoBigInteger;
class UserInfoLong;

// The player's purse.
struct SavedCurrency : SavedPart {
  static constexpr SaveType saveType = SaveType::Currency;
  static SavedCurrency& Instance();
  SavedCurrency();

  RecordPtr<UserInfoBigInteger> gold;
  RecordList<UserInfoLong> currencies;

  template <class Visitor>
  void VisitSaved(Visitor&& visit);
};

/*
 * Builds a price in a single currency, keyed by its enum name.
 */
#include "game/items/Price.h"

#include "tables/items/CurrencyType.h"

Price::Price(CurrencyType type, const BigInteger& amount) { (*this)[EnumName(type)] = amount; }

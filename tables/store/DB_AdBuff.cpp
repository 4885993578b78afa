/*
 * Checks that the four ad buffs are there, each with a value and a duration above zero.
 */
#include "tables/store/DB_AdBuff.h"

#include "tables/layer/Tables.h"

void DB_AdBuff::CheckRows(TableCheck& check) {
  check.Needs({"AdBuff1", "AdBuff2", "AdBuff3", "AdBuff4"});
  check.AboveZero({"value", "duration"});
}

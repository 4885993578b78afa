/*
 * Creates research records and turns them into JSON and back.
 */
#include "game/save/records/UserInfoResearch.h"

#include "framework/saved/RecordJson.h"
#include "framework/time/DateTimeUtil.h"

// updateDate copies createDate, which is declared before it, so both hold the same tick.
UserInfoResearch::UserInfoResearch(std::string identifier)
    : identifier(std::move(identifier)),
      createDate(DateTimeUtil::NowTicks()),
      updateDate(createDate) {}

void UserInfoResearch::SetByJson(std::string_view json) { ReadRecord(json, *this); }

std::string UserInfoResearch::ToJson() const { return WriteRecord(*this); }

#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/system/BigInteger.h"
#include "framework/time/Date.h"
#include "game/server/E_Function.h"

class JsonSource;

// What the service's functions answer: each a list of rows. What a reply lacks is empty.

struct IFresult {
  virtual ~IFresult() = default;
  virtual E_Function functionType() const = 0;
};

template <E_Function function, class Row>
struct ServerResult : IFresult {
  E_Function functionType() const override { return function; }

  std::vector<Row> result;
  FIELDS(result)
};

// A letter with a reward.
struct FResult_GetUserMailBoxItem {
  std::string idx;
  std::string item_id;
  std::string count;
  std::string message;
  // The key of its text.
  std::string message_idx;
  double remaining_time = 0;  // seconds
  int is_ad = 0;
  FIELDS(idx, item_id, count, message, message_idx, remaining_time, is_ad)
};
struct FResult_ReceiveAllMailBoxItem {
  std::string idx;
  std::string item_id;
  BigInteger count;
  FIELDS(idx, item_id, count)
};

struct FResult_EventItem {
  std::string e_idx;
  // Twelve digits, "202612210930", by the clock of wherever the player is.
  std::string e_start;
  std::string e_etime;
  std::string e_img;
  int64_t dateTicks = 0;
  FIELDS(e_idx, e_start, e_etime, e_img, dateTicks)

  // None for what is no date.
  std::optional<Date> startDate() const;
  std::optional<Date> endDate() const;
};
struct FResult_GetEventList_eventlist {
  std::vector<FResult_EventItem> eventlist;
  FIELDS(eventlist)
};

struct FResult_StartCheckList {
  // 0 go on, 1 update, 2 blocked, 3 a notice, 4 a notice that ends the game.
  int64_t notice_type = 0;
  std::string urentNotice;
  // In Korea, "2026-12-23 18:30:05".
  std::string server_time;
  std::vector<FResult_EventItem> eventlist;
  FIELDS(notice_type, urentNotice, server_time, eventlist)
};

// A place in a ranking.
struct FResult_TopRanklist {
  std::string userID;
  // The highest that the player has cleared; in the world boss's ranking, what he has dealt to it.
  int stage = 0;
  double damage = 0;
  // Where the player competes with his own weeks.
  int weeksAgo = 0;
  std::string userName;
  // The costume that he wears.
  std::string profileImage;
  // As text, "12.3M".
  std::string power;
  std::string info;
  int64_t rank = 0;
  FIELDS(userID, stage, damage, weeksAgo, userName, profileImage, power, info, rank)
};
// Leaves out whom this game cannot read: nobody spoils the ranking for all others.
void FromJson(const JsonSource& json, std::vector<FResult_TopRanklist>& list);

struct FResult_StageRanking {
  std::vector<FResult_TopRanklist> topRanklist;
  int64_t myRanking = 0;
  FIELDS(topRanklist, myRanking)
};
struct FResult_GetWorldRankingList {
  std::vector<FResult_TopRanklist> result;
  int64_t myRanking = 0;
  double myScore = 0;
  // Nobody else has fought: those listed are his own weeks.
  bool isAlone = false;
  FIELDS(result, myRanking, myScore, isAlone)
};
struct FResult_MyRanking {
  int64_t myRanking = 0;
  FIELDS(myRanking)
};

struct FResult_GetNoticeList {
  int64_t is_Notice = 0;
  std::string urentNotice;
  FIELDS(is_Notice, urentNotice)
};

struct FResult_CheckNicknameList {
  int64_t result = 0;
  FIELDS(result)
};
struct FResult_DeleteUserList {
  int64_t result = 0;
  FIELDS(result)
};
struct FResult_UnregisterUserList {
  int64_t result = 0;
  FIELDS(result)
};
struct FResult_UseCouponList {
  // The key of a text.
  std::string result;
  FIELDS(result)
};

struct FResult_GetUserMailBox
    : ServerResult<E_Function::fun_getUserMailBox, FResult_GetUserMailBoxItem> {};
struct FResult_ReceiveMailBox
    : ServerResult<E_Function::fun_receiveMailBox, FResult_GetUserMailBoxItem> {};
struct FResult_ReceiveAllMailBox
    : ServerResult<E_Function::fun_receiveAllMailBox, FResult_ReceiveAllMailBoxItem> {};
struct FResult_StartCheck : ServerResult<E_Function::fun_startCheck, FResult_StartCheckList> {};
struct FResult_GetWorldRanking
    : ServerResult<E_Function::fun_getWorldRanking, FResult_GetWorldRankingList> {};
struct FResult_CheckNickname
    : ServerResult<E_Function::fun_checkNickname, FResult_CheckNicknameList> {
  bool canApply() const { return !result.empty() && result[0].result == 0; }
};
struct FResult_DeleteUser : ServerResult<E_Function::fun_deleteUser, FResult_DeleteUserList> {
  bool IsDeleteSuccess() const { return !result.empty() && result[0].result == 1; }
};
struct FResult_UnregisterUser
    : ServerResult<E_Function::fun_unregisterUser, FResult_UnregisterUserList> {
  bool IsDeleteSuccess() const { return !result.empty() && result[0].result == 1; }
};
struct FResult_UseCoupon : ServerResult<E_Function::fun_useCoupon, FResult_UseCouponList> {
  // Empty where there was no answer.
  std::string Message() const { return result.empty() ? std::string() : result[0].result; }
};
struct FResult_GetNotice : ServerResult<E_Function::fun_getNotice, FResult_GetNoticeList> {};
struct FReuslt_GetEventList
    : ServerResult<E_Function::fun_getEventList, FResult_GetEventList_eventlist> {};
struct FResult_GetMyStageRanking
    : ServerResult<E_Function::fun_getMyStageRanking, FResult_MyRanking> {};
struct FResult_GetStageRanking
    : ServerResult<E_Function::fun_getStageRanking, FResult_StageRanking> {};
struct FResult_AccountLinking
    : ServerResult<E_Function::fun_accountLinking, FResult_CheckNicknameList> {};

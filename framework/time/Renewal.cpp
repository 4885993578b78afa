#include "framework/time/Renewal.h"

#include <algorithm>

#include "framework/time/DateTimeUtil.h"

namespace {

Date StartOf(Period period, Date date) {
  const Date korean = DateTimeUtil::ToKST(date);
  switch (period) {
    case Period::Week:
      return Date::FromTicks(date.At(0).WeekNumber() * 7 * Duration::perDay);
    case Period::Month:
      return {korean.Year(), korean.Month(), 1, 0, 0, 0, DateTimeUtil::koreanOffset};
    default:
      return korean.Midnight();
  }
}

Date StartOfNext(Period period) {
  const int longest = period == Period::Day ? 1 : period == Period::Week ? 7 : 31;
  return StartOf(period, StartOf(period, DateTimeUtil::Now()) + Duration::OfDays(longest));
}

}  // namespace

bool Renewal::IsDue(Period period, Date last) {
  return StartOf(period, last) < StartOf(period, DateTimeUtil::Now());
}

Date Renewal::Stamp(Date last) { return std::max(last, DateTimeUtil::Now()); }

Date Renewal::Nearest(Period period, Date last) {
  const Date next = StartOfNext(period);
  return StartOf(period, last) > next ? next : last;
}

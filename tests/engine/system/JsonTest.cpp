/*
 * Checks that records survive being written as JSON and read back, and that faulty documents are
 * refused as a whole. Two records serve as samples: a small one, and a large one that nests it and
 * has a field for each kind of value. The failure cases start from the same filled record, so a
 * single changed field shows. The last test covers JSON without a record, where reading a missing
 * value gives a fallback instead of an error.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "engine/core/Enum.h"
#include "engine/system/BigInteger.h"
#include "engine/system/Json.h"

ENUM(Gate, Closed = 0, Open = 3)

namespace {

// The defaults differ from zero and empty, so a field that was left out can be told from one that
// was reset.
struct Visit {
  int level = 1;
  std::string who = "nobody";
  FIELDS(level, who)
  bool operator==(const Visit&) const = default;
};

// FIELDS names what is written and read, while the defaulted comparison covers all members. A
// member missing from FIELDS would therefore fail the round trip once it holds something other
// than its default.
struct Town {
  int64_t ticks = 0;
  uint64_t seed = 0;
  uint8_t floor = 0;
  double ratio = 0;
  float speed = 0;
  bool isOpen = false;
  std::string name;
  BigInteger gold;
  Gate gate = Gate::Closed;
  Visit last;
  std::vector<Visit> visits;
  std::vector<std::vector<bool>> map;
  std::map<std::string, int> stock;
  OrderedMap<int> order;
  std::optional<Visit> guest;
  std::optional<int> rank;
  JsonValue extra;
  FIELDS(ticks, seed, floor, ratio, speed, isOpen, name, gold, gate, last, visits, map, stock,
         order, guest, rank, extra)
  bool operator==(const Town&) const = default;
};

// Fills the fields with extreme or awkward values. Only rank stays unset, so that an empty
// optional makes the trip too.
Town FullTown() {
  Town town;
  town.ticks = INT64_MIN;
  town.seed = UINT64_MAX;
  town.floor = 255;
  town.ratio = 0.1 + 0.2;
  town.speed = 0.1f;
  town.isOpen = true;
  // A quote, a backslash, a line break and a control character need escapes; the last letter takes
  // four bytes.
  town.name = "벨단 \"\\\n\x01 \xF0\x9F\x90\xBA";
  town.gold = BigInteger::Pow10(40);
  town.gate = Gate::Open;
  town.last = {7, "Ann"};
  town.visits = {{1, "a"}, {2, ""}};
  town.map = {{true, false}, {}};
  town.stock = {{"wood", 3}, {"", -1}};
  // Not sorted on purpose: a std::map would turn these two around.
  town.order = {{"z", 1}, {"a", 2}};
  town.guest = Visit{3, "Bo"};
  town.extra = JsonValue::Object({{"b", 1}, {"a", JsonValue::List({1.5, "x", {}, true})}});
  return town;
}

TEST(Json, ARecordComesBackAsItWas) {
  const Town town = FullTown();
  Town read;
  ReadJson(WriteJson(town), read);
  EXPECT_EQ(read, town) << WriteJson(read);

  for (const double value : {5e-324, -0.0, 1.7976931348623157e308, 9007199254740993.0, 1e22,
                             -std::numeric_limits<double>::infinity()}) {
    std::vector<double> back;
    ReadJson(WriteJson(std::vector{value}), back);
    ASSERT_EQ(back, std::vector{value});
    // -0.0 equals 0.0, so the comparison above cannot notice a lost sign.
    EXPECT_EQ(std::signbit(back[0]), std::signbit(value));
  }
  std::vector<float> speeds;
  ReadJson(WriteJson(std::vector{std::nanf("")}), speeds);
  // NaN is not equal to itself and needs a check of its own.
  EXPECT_TRUE(std::isnan(speeds.at(0)));
}

TEST(Json, WritesItsFieldsInOrderWithoutBlanks) {
  EXPECT_EQ(WriteJson(Visit{2, "Ann"}), R"({"level":2,"who":"Ann"})");
  // One broken letter must not make a whole save unreadable.
  Visit read;
  // The byte C3 opens a letter of two bytes whose second is missing, so U+FFFD takes its place.
  ReadJson(WriteJson(Visit{2, "An\xC3"}), read);
  EXPECT_EQ(read.who, "An\uFFFD");
}

TEST(Json, ReadsWhatOtherWritersWrite) {
  // Starts filled, so that fields emptied by null can be told from fields the document does not
  // mention.
  Town town = FullTown();
  ReadJson(R"( {"unknown": [1, {"a": 2}], "LAST": {"Level": 9.0}, "Gate": 0, "gold": 12,
               "TICKS": 1, "ticks": 2, "stock": null, "visits": null, "name": null, "guest": null})",
           town);
  // Keys match regardless of case, 9.0 passes for a whole number, and the name that is not
  // mentioned stays.
  EXPECT_EQ(town.last, (Visit{9, "Ann"}));
  EXPECT_EQ(town.gate, Gate::Closed);
  EXPECT_EQ(town.gold, 12);
  EXPECT_EQ(town.ticks, 2);  // the exact key wins
  EXPECT_TRUE(town.stock.empty() && town.visits.empty() && town.name.empty() && !town.guest);
  EXPECT_EQ(town.seed, UINT64_MAX);
}

TEST(Json, AFaultSaysWhereItIsAndChangesNothing) {
  // Most documents begin with a valid "ticks": 5. A reader that wrote straight into the target
  // would leave that 5 behind when a later field fails.
  const struct {
    const char* text;
    const char* words;
  } cases[] = {
      {R"({"ticks": 5, "last": {"level": "abc"}})", "last.level: expected a number, found \"abc\""},
      {R"({"ticks": 5, "visits": [{}, {"who": 3}]})", "visits[1].who: expected a text, found 3"},
      {R"({"ticks": 5, "floor": 256})",
       "floor: expected a number that the field can hold, found 256"},
      {R"({"ticks": 5, "floor": -1})", "floor: expected a number"},
      {R"({"ticks": 5, "floor": 1.5})", "floor: expected a number"},
      {R"({"ticks": 9223372036854775808})", "ticks: expected a number"},
      {R"({"ticks": 5, "speed": 1e300})", "speed: expected a number"},
      {R"({"ticks": 5, "floor": null})", "floor: expected a number, found null"},
      {R"({"ticks": 5, "gold": "12x"})", "gold: expected a whole number, found \"12x\""},
      {R"({"ticks": 5, "gold": []})", "gold: expected a whole number, found a list"},
      {R"({"ticks": 5, "stock": {"wood": true}})", "stock.wood: expected a number, found true"},
      {R"({"ticks": 5, "visits": {}})", "visits: expected a list, found an object"},
      {R"({"ticks": 5)", "parse error"},
      {"[]", "expected an object, found a list"},
      {"null", "expected a document, found null"},
      {"", "parse error"},
  };
  for (const auto& [text, words] : cases) {
    Town town = FullTown();
    try {
      ReadJson(text, town);
      ADD_FAILURE() << text;
    } catch (const JsonError& error) {
      EXPECT_THAT(error.what(), testing::HasSubstr(words)) << text;
    }
    // Compares with a fresh record, which still has INT64_MIN in ticks.
    EXPECT_EQ(town, FullTown()) << text;
  }
  // Nesting this deep must end in an error before it exhausts the stack.
  EXPECT_THROW(JsonValue::Parse(std::string(100'000, '[')), JsonError);
}

TEST(Json, ADynamicValueNeverFailsToRead) {
  const JsonValue answer = JsonValue::Parse(
      R"({"user": {"level": 12, "name": "Ann", "id": 9223372036854775807}, "list": [1, 2.50, "x"]})");
  EXPECT_EQ(answer["user"]["level"].ToInt(), 12);
  EXPECT_EQ(answer["user"]["id"].ToInt64(), INT64_MAX);
  // The number is valid but too large for an int, so the fallback is returned, not a clamped
  // value.
  EXPECT_EQ(answer["user"]["id"].ToInt(-1), -1);
  EXPECT_EQ(answer["user"]["name"].ToInt(5), 5);
  // A missing key gives null, and looking further into null gives null again, so a chain needs no
  // checks in between.
  EXPECT_EQ(answer["nobody"]["at"][3]["all"].ToString("none"), "none");
  EXPECT_EQ(answer["list"][1].ToDouble(), 2.5);
  EXPECT_TRUE(answer["list"][3].IsNull());
  // 2.50 keeps its last zero: numbers are written back as they were read.
  EXPECT_EQ(answer.ToText(),
            R"({"user":{"level":12,"name":"Ann","id":9223372036854775807},"list":[1,2.50,"x"]})");

  JsonValue question;
  question.Set("a", 1);
  question.Set("b", "text");
  // Replaces the value in place, so "a" still stands before "b".
  question.Set("a", JsonValue::List({true}));
  EXPECT_EQ(question.ToText(), R"({"a":[true],"b":"text"})");
}

}  // namespace

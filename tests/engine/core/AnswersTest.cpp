#include <gtest/gtest.h>

#include "engine/core/Answers.h"
#include "engine/core/Enum.h"

namespace {

ENUM(GuestType, Friend = 0, Stranger = 1, Ghost = 2)

struct GuestCame {
  GuestType type;
  std::string& said;
};
struct DoorFell {};

void Greet(const GuestCame& guest) { guest.said = "hello"; }
bool TurnAway(const GuestCame& guest) { return guest.said = "who?", false; }

ANSWERS(GuestCame, GuestType::Friend, Greet)
ANSWERS(GuestCame, GuestType::Stranger, TurnAway)

TEST(Answers, EachKindHasItsOwnAndWhoeverAsksHearsWhetherThereWasOne) {
  std::string said;
  EXPECT_TRUE(Answers<GuestCame>::Ask({GuestType::Friend, said}));
  EXPECT_EQ(said, "hello");
  EXPECT_FALSE(Answers<GuestCame>::Ask({GuestType::Stranger, said}));
  EXPECT_EQ(said, "who?");
  EXPECT_FALSE(Answers<GuestCame>::Ask({GuestType::Ghost, said}));
  EXPECT_FALSE(Answers<DoorFell>::Ask({}));
  EXPECT_THROW(Answers<GuestCame>::Add<Greet>(GuestType::Friend), std::logic_error);
}

}  // namespace

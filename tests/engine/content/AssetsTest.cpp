#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/DataAsset.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/core/Maybe.h"
#include "engine/driver/Driver.h"

namespace {

class Recipe : public DataAsset {
 public:
  int price = 0;
  FIELDS(price)
};
DATA_ASSET(Recipe)

class Cook : public Component {
 public:
  Maybe<Recipe> recipe;
  FIELDS(recipe)
};
COMPONENT(Cook)

class Clumsy : public Component {
 public:
  Clumsy() { throw std::runtime_error("dropped"); }
};
COMPONENT(Clumsy)

}  // namespace

TEST(AssetsTest, TheCheckTellsAFaultOnceHoweverManyMeetIt) {
  const Driver game;
  Assets::Define("data", "Soup", "<Recipe price='much'/>");
  Assets::Define("templates", "Cook", "<Cook recipe='Soup'/>");
  Assets::Define("templates", "Kitchen", "<Cook><Use template='Cook'/></Cook>");
  auto faults = Assets::Check();
  std::erase_if(faults, [](const auto& fault) { return fault.find("Soup.xml") == fault.npos; });
  EXPECT_EQ(faults,
            std::vector<std::string>{"data/Soup.xml:1: Recipe.price does not take \"much\""});
}

TEST(AssetsTest, ATemplateThatCanNotBeMadeAsWrittenIsMadeWithoutTheFault) {
  const Driver game;
  std::string tower, roofs;
  for (int level = 0; level < 20'000; ++level) {
    tower += "<Cook>";
    roofs += "</Cook>";
  }
  tower += roofs;
  const std::pair<std::string, const char*> cases[] = {
      {"<Cook><Clumsy/></Cook>", "Clumsy cannot be made: dropped"},
      {"<Cook><Use template='Mirror'/></Cook>", "the template \"Tested\" uses itself"},
      {tower, "it stands too deep"},
  };
  Assets::Define("templates", "Mirror", "<Cook><Use template='Tested'/></Cook>");
  for (const auto& [xml, fault] : cases) {
    Assets::Define("templates", "Tested", xml);
    LogCapture log;
    EXPECT_TRUE(Template("Tested").Make<Cook>().IsActive());
    EXPECT_TRUE(log.Has(LogLevel::Error, fault)) << fault;
  }
}

TEST(AssetsTest, AVariantIsTheWholeFileAndWhatItSaysItself) {
  const Driver game;
  Assets::Define("data", "Stew",
                 "<Recipe price='3'>\n<Variant name='Fish Stew' price='5'/>\n"
                 "<Variant name='Stew of the day'/>\n<Variant name='Gold Stew' price='a lot'/>"
                 "</Recipe>");
  EXPECT_EQ(DataAsset::Load<Recipe>("Stew")->price, 3);
  EXPECT_EQ(DataAsset::Load<Recipe>("Fish Stew")->price, 5);
  EXPECT_EQ(DataAsset::Load<Recipe>("Stew of the day")->price, 3);
  EXPECT_EQ(DataAsset::Load<Recipe>("Fish Stew"), DataAsset::Load<Recipe>("Fish Stew"));
  EXPECT_FALSE(DataAsset::Exists("Cold Stew"));
  Assets::Define("data", "Soup", "<Recipe><Variant name='Fish Stew'/></Recipe>");
  EXPECT_THAT(Assets::Check(), testing::IsSupersetOf(
                                   {"data/Stew.xml:4: Recipe.price does not take \"a lot\"",
                                    "data/Stew.xml:2: another asset is called \"Fish Stew\" too"}));
}

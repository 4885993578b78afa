#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "tables/layer/CodedReaders.h"
#include "tables/layer/Csv.h"
#include "tests/tables/TestTable.h"

namespace {

ENUM(TestTaste, Sweet = 0, Sour = 3)

class DB_TestBasket;

class DB_TestShelfView : public TableView {
  VIEW_FIELD(int, price)
};

class DB_TestFruit : public Row<DB_TestFruit>, public DB_TestShelfView {
  TABLE(TestFruit)
  FIELD(int, price)
  FIELD(TestTaste, taste)
  FIELD(std::vector<int>, sizes)
  FIELD(Hashtable<int64_t>, juices)
  FIELD(Color, color)
  FIELD(std::string, seedsStr)
  CODED(Tandrel::BigNumber, seeds)
  FIELD(Link<DB_TestFruit>, cousin)
  FIELD(Links<DB_TestFruit>, friends)
  FIELD(Link<DB_TestBasket>, basket)
};

class DB_TestBasket : public Row<DB_TestBasket>, public DB_TestShelfView {
  TABLE(TestBasket, 1, 2)
  FIELD(int, price)
  FIELD(Owned<DB_TestFruit>, fruits)
};

// Fields that several tables have in common.
template <class T>
class TestLevels : public Row<T>, public DB_TestShelfView {
  FIELD(int, price)
  FIELD(AmountsOf<DB_TestShelfView>, reward)
};

class DB_TestCave : public TestLevels<DB_TestCave> {
  TABLE(TestCave)
  FIELD(NamesOf<DB_TestFruit>, baits)
  FIELD(StatValues, stats)
  FIELD(SpriteName, icon)
  FIELD(std::string, group)
  FIELD(int, groupValue)
  FIELD(Link<DB_TestCave>, next)

  static void CheckRows(TableCheck& check) {
    check.Numbered("Cave");
    check.Weights("group", "groupValue");
    check.NoCircles("next", [](const TableRow& row) -> std::vector<const TableRow*> {
      const auto next = static_cast<const DB_TestCave&>(row).next();
      return next ? std::vector<const TableRow*>{next.Get()} : std::vector<const TableRow*>{};
    });
  }
};

constexpr const char* fruits =
    "name,price,taste,sizes,juices,color,seedsStr,cousin,friends,basket\n"
    "Apple,3,Sweet,\"1, 2\",\"Cider:5, Must:1\",#ff0000,12345678901234567890,Pear,,Big\n"
    "Pear,4,Sour,,,,,,\"Apple, Lemon\",Big\n"
    "Lemon,5,Sour,,,,,,,\n"
    "Pear,9,,,,,,,,\n";
constexpr const char* baskets = "name,price\nBig,10\nSmall,5\n";

// Two tables that link to each other, so that the first is read before the other is there.
class Orchard {
  LogCapture quiet;
  TestTable<DB_TestBasket> basketRows{baskets};
  TestTable<DB_TestFruit> fruitRows{fruits};
};

}  // namespace

TEST(Tables, ReadCellsAsPeopleWriteThem) {
  const Orchard orchard;
  const auto apple = DB_TestFruit::GetEntity("Apple");
  EXPECT_EQ(apple->price(), 3);
  EXPECT_EQ(apple->taste(), TestTaste::Sweet);
  EXPECT_EQ(apple->sizes(), (std::vector{1, 2}));
  EXPECT_EQ(apple->juices(), (Hashtable<int64_t>{{"Cider", 5}, {"Must", 1}}));
  EXPECT_EQ(apple->color(), Color::Hex(0xff0000));
  EXPECT_EQ(apple->seeds().ToString(), "12345678901234567890");
  EXPECT_EQ(apple->cousin()->price(), 4);
  EXPECT_FALSE(apple->friends()) << "no rows is none, not an empty list";
  const auto pear = apple->cousin();
  EXPECT_FALSE(pear->cousin());
  ASSERT_TRUE(pear->friends());
  EXPECT_EQ((*pear->friends())[1]->name(), "Lemon");
  EXPECT_THROW(pear->seeds(), std::invalid_argument);
  const auto* owned = DB_TestBasket::GetEntity("Big")->fruits();
  ASSERT_TRUE(owned);
  EXPECT_EQ(owned->size(), 2u);
  EXPECT_FALSE(DB_TestBasket::GetEntity("Small")->fruits());
}

TEST(Tables, FindRows) {
  const Orchard orchard;
  EXPECT_EQ(DB_TestFruit::CountEntities(), 4);
  EXPECT_EQ(DB_TestFruit::GetEntity("Pear")->price(), 4) << "the first of that name";
  EXPECT_FALSE(DB_TestFruit::GetEntity("pear"));
  EXPECT_FALSE(DB_TestFruit::GetEntity(""));
  EXPECT_THROW(DB_TestFruit::GetEntity("Plum")->price(), EmptyRef);
  EXPECT_EQ(DB_TestFruit::GetEntity(3)->price(), 9);
  EXPECT_THROW(DB_TestFruit::GetEntity(4), std::out_of_range);
  EXPECT_EQ(DB_TestFruit::GetEntity(ContentId::Of("Lemon"))->price(), 5);
  EXPECT_EQ(DB_TestFruit::FindEntity([](const auto& row) { return row.price() > 3; })->price(), 4);
  DB_TestFruit::List found = {DB_TestFruit::GetEntity("Lemon")};
  DB_TestFruit::FindEntities([](const auto& row) { return row.price() > 3; }, found,
                             [](const auto& a, const auto& b) { return a.price() > b.price(); });
  ASSERT_EQ(found.size(), 3u);
  EXPECT_EQ(found[0]->price(), 9);
  EXPECT_EQ(Tables::Find(ContentId{1, 2}), &DB_TestBasket::Meta());
}

TEST(Tables, HandlesToRowsOutliveTheirTablesReload) {
  RowPtr<DB_TestBasket> old;
  {
    const TestTable<DB_TestBasket> rows(baskets);
    old = DB_TestBasket::GetEntity("Big");
  }
  const TestTable<DB_TestBasket> rows("name,price\nBig,77\n");
  EXPECT_EQ(old->price(), 10);
  EXPECT_EQ(DB_TestBasket::GetEntity("Big")->price(), 77);
}

// Reading a title reads the table of texts, perhaps for the first time.
TEST(Tables, AWalkThroughAViewGoesOnWhileOtherTablesAreRead) {
  const Orchard orchard;
  int sum = 0;
  for (const auto& row : View<DB_TestShelfView>::Rows()) {
    DB_TestFruit::Meta().AddRow("Plum" + std::to_string(sum)).Set("price", 1000);
    sum += View<DB_TestShelfView>::Find(row->name())->price();
  }
  EXPECT_EQ(sum, 10 + 5 + 3 + 4 + 5 + 4);
  EXPECT_EQ(View<DB_TestShelfView>::Rows().size(), 12u);
}

TEST(Tables, ViewsLookThroughTheirTables) {
  const Orchard orchard;
  EXPECT_EQ(View<DB_TestShelfView>::GetTables().size(), 2u);
  EXPECT_EQ(View<DB_TestShelfView>::Rows().size(), 6u);
  const auto small = View<DB_TestShelfView>::Find("Small");
  EXPECT_EQ(small->price(), 5);
  EXPECT_EQ(small.As<DB_TestBasket>(), DB_TestBasket::GetEntity("Small"));
  EXPECT_FALSE(small.As<DB_TestFruit>());
  const TableRows<DB_TestBasket> others("name,price\nSmall,6\n");
  EXPECT_EQ(View<DB_TestShelfView>::Find("Small")->price(), 6);
}

TEST(Tables, PatchesReadAndWriteByName) {
  const Orchard orchard;
  TableRow& row = *Tables::Find("TestFruit")->Find("Apple");
  row.Set("price", 30);
  EXPECT_EQ(DB_TestFruit::GetEntity("Apple")->price(), 30);
  EXPECT_THROW(row.Set("price", 1.5f), std::invalid_argument);
  EXPECT_THROW(row.Get<int>("prize"), std::invalid_argument);
  DB_TestFruit::Meta().AddRow("Plum").Set("price", 2);
  EXPECT_EQ(DB_TestFruit::GetEntity("Plum")->price(), 2);
}

TEST(Tables, FaultsNameFileLineAndField) {
  LogCapture log;
  const TestTable<DB_TestBasket> basketRows(baskets);
  const TestTable<DB_TestFruit> rows(
      "name,price,taste,sizes,juices,color,seedsStr,cousin,friends,basket,pips\n"
      "Apple,cheap,Salty,\"1, x\",Cider,red,12x,Fig,\"Apple, Fig\",Huge,\n"
      "Pear,1\n"
      "Kiwi ,1,,,,,,,,,\n"
      "Plum,1,Sweet,\"1, 2,,,,,,,\n");
  const auto faults = Tables::Check();
  for (const char* expected :
       {"TestFruit.csv:1: pips is no field", "TestFruit.csv:2: Apple.price does not take \"cheap\"",
        "Apple.taste does not take", "Apple.sizes does not take", "Apple.juices does not take",
        "Apple.color does not take", "TestFruit.csv:2: Apple.seeds: \"12x\" is no whole number",
        "Apple.cousin: TestFruit has no row Fig", "Apple.friends: TestFruit has no row Fig",
        "Apple.basket: TestBasket has no row Huge",
        "TestFruit.csv:3: Pear.name: the row has 2 cells", "TestFruit.csv:4: Kiwi.name: there is a",
        "TestFruit.csv:5: Plum.name: a quote opens in this line"})
    EXPECT_TRUE(std::any_of(faults.begin(), faults.end(), [&](const auto& fault) {
      return fault.find(expected) != fault.npos;
    })) << expected;
}

TEST(Tables, ChecksFindWhatIsMissing) {
  const Orchard orchard;
  const TestTable<DB_TestCave> caves(
      "name,reward,baits,stats,icon,group,groupValue,next\n"
      "Cave1,\"Apple:2, Small:1\",\"Lemon, Pear\",AttackDamage:0.5,,a,1,Cave2\n"
      "Cave2,\"Apple:2, Plum:1\",\"Fig, Pear\",AttackDmg:1,no_sprite,b,0,Cave1\n"
      "Cave4,,,,,a,0,\n");
  EXPECT_EQ(DB_TestCave::GetEntity("Cave1")->stats(), (Hashtable<double>{{"AttackDamage", 0.5}}));
  TableCheck check(DB_TestCave::Meta());
  DB_TestCave::Meta().Check(check);
  EXPECT_THAT(check.faults, testing::ElementsAre(
                                "TestCave.csv:3: Cave2.reward: TestShelfView has no row Plum",
                                "TestCave.csv:3: Cave2.baits: TestFruit has no row Fig",
                                "TestCave.csv:3: Cave2.stats: DataStatus has no row AttackDmg",
                                "TestCave.csv:3: Cave2.icon: DataResource has no row no_sprite",
                                "TestCave.csv:4: Cave4.name: Cave3 should stand here",
                                "TestCave.csv:3: Cave2.groupValue: nothing of group b can be drawn",
                                "TestCave.csv:3: Cave2.next: leads round in a circle to Cave1"));
}

TEST(Tables, ChecksKnowWhatCodeAsksForByName) {
  const LogCapture quiet;
  const TestTable<DB_TestBasket> basketRows("name,price\nBig,10\nPear,3\n");
  const TestTable<DB_TestFruit> fruitRows("name,price\nApple,3\nPear,4\n");
  EXPECT_EQ(DB_TestBasket::Need<"Big">().price(), 10);
  EXPECT_THROW(DB_TestBasket::Need<"Small">(), std::out_of_range);
  EXPECT_EQ(View<DB_TestShelfView>::Find("Pear")->price(), 3);
  EXPECT_THAT(
      Tables::Check(),
      testing::IsSupersetOf({"TestBasket.csv: there is no row Small",
                             "TestFruit.csv:3: Pear.name: TestBasket has one of this name too"}));
}

TEST(Tables, ReadItemsWithTheirCounts) {
  using namespace Tandrel;
  EXPECT_EQ(ItemBind::SetByString(" Gold : 25 ").ToString(), "Gold : 25");
  EXPECT_EQ(ItemBind::SetByString("Gold:1:2").count, 1);

  const Orchard orchard;
  TableRow& apple = *DB_TestFruit::Meta().Find("Apple");
  const CodedField seeds{apple, "seeds"};
  apple.Set<std::string>("seedsStr", "Gold:500, Ruby:-1");
  const auto items = ItemBundleList::Get(seeds);
  ASSERT_EQ(items.size(), 2u);
  EXPECT_EQ(items[1].identifier, "Ruby");
  EXPECT_EQ(items[1].count, -1);
  for (const char* text : {"", "Gold", "Gold:", "Gold:1.5", "Gold:1,"}) {
    apple.Set<std::string>("seedsStr", text);
    EXPECT_THROW(ItemBundleList::Get(seeds), std::invalid_argument) << text;
  }
}

TEST(Csv, ALostQuoteSpoilsItsOwnLineAlone) {
  const auto records = ReadCsv("name,a\nApple,\"1,2\nPear,\"3, 4\"\nPlum,\"5\"6\nFig,\"7");
  ASSERT_EQ(records.size(), 5u);
  EXPECT_EQ(records[1].cells, (std::vector<std::string>{"Apple", "\"1,2"}));
  EXPECT_EQ(records[2].cells, (std::vector<std::string>{"Pear", "3, 4"}));
  for (int i = 0; i < 5; ++i) EXPECT_EQ(records[i].isTorn, i == 1 || i >= 3) << i;
}

TEST(Csv, KeepsWhatStandsInQuotes) {
  const auto records = ReadCsv("a,\"b,\"\"c\"\"\nd\",\r\n\r\n,e");
  ASSERT_EQ(records.size(), 2u);
  EXPECT_EQ(records[0].cells, (std::vector<std::string>{"a", "b,\"c\"\nd", ""}));
  EXPECT_EQ(records[1].cells, (std::vector<std::string>{"", "e"}));
  EXPECT_EQ(records[1].line, 4);
}

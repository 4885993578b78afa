#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "tables/CodedReaders.h"
#include "tables/Csv.h"
#include "tables/Table.h"
#include "tables/View.h"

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
  TableRows basketRows{"TestBasket", baskets};
  TableRows fruitRows{"TestFruit", fruits};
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
  EXPECT_THROW(DB_TestFruit::GetEntity("Plum")->price(), std::out_of_range);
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
    const TableRows rows("TestBasket", baskets);
    old = DB_TestBasket::GetEntity("Big");
  }
  const TableRows rows("TestBasket", "name,price\nBig,77\n");
  EXPECT_EQ(old->price(), 10);
  EXPECT_EQ(DB_TestBasket::GetEntity("Big")->price(), 77);
}

TEST(Tables, ViewsLookThroughTheirTables) {
  const Orchard orchard;
  EXPECT_EQ(View<DB_TestShelfView>::GetTables().size(), 2u);
  EXPECT_EQ(View<DB_TestShelfView>::Rows().size(), 6u);
  EXPECT_EQ(View<DB_TestShelfView>::Find("Small")->price(), 5);
  const TableRows others("TestBasket", "name,price\nSmall,6\n");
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
  const TableRows basketRows("TestBasket", baskets);
  const TableRows rows("TestFruit",
                       "name,price,taste,sizes,juices,color,seedsStr,cousin,friends,basket,pips\n"
                       "Apple,cheap,Salty,\"1, x\",Cider,red,12x,Fig,\"Apple, Fig\",Huge,\n"
                       "Pear,1\n");
  TableCheck check(DB_TestFruit::Meta());
  DB_TestFruit::Meta().Check(check);
  auto faults = DB_TestFruit::Meta().Faults();
  faults.insert(faults.end(), check.faults.begin(), check.faults.end());
  for (const char* expected :
       {"TestFruit.csv:1: pips is no field", "TestFruit.csv:2: Apple.price does not take \"cheap\"",
        "Apple.taste does not take", "Apple.sizes does not take", "Apple.juices does not take",
        "Apple.color does not take", "TestFruit.csv:2: Apple.seeds: \"12x\" is no whole number",
        "Apple.cousin names a row that TestFruit does not have", "Apple.friends names a row",
        "Apple.basket names a row that TestBasket",
        "TestFruit.csv:3: Pear.name: the row has 2 cells"})
    EXPECT_TRUE(std::any_of(faults.begin(), faults.end(), [&](const auto& fault) {
      return fault.find(expected) != fault.npos;
    })) << expected;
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

TEST(Csv, KeepsWhatStandsInQuotes) {
  const auto records = ReadCsv("a,\"b,\"\"c\"\"\nd\",\r\n\r\n,e");
  ASSERT_EQ(records.size(), 2u);
  EXPECT_EQ(records[0].cells, (std::vector<std::string>{"a", "b,\"c\"\nd", ""}));
  EXPECT_EQ(records[1].cells, (std::vector<std::string>{"", "e"}));
  EXPECT_EQ(records[1].line, 4);
}

#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "tests/engine/ui/UiTest.h"

namespace {

class BoxTest : public UiTest {
 protected:
  // Left, top, width and height of every named box, seen from the upper left of the first.
  std::string Places(SceneObject& root) {
    const Rect all = Box::Of(root).ScreenArea();
    std::string places;
    for (const auto& box : root.FindAllBelow<Box>()) {
      if (box->Owner().Name().size() > 1) continue;
      const Rect area = box->ScreenArea();
      const auto number = [](float value) { return ToText(std::round(value)) + " "; };
      places += box->Owner().Name() + " " + number(area.x - all.x) +
                number(all.Top() - area.Top()) + number(area.width) +
                ToText(std::round(area.height)) + "\n";
    }
    return places;
  }
};

TEST_F(BoxTest, BoxesStandWhereAnchorsAndLayoutsPutThem) {
  const struct {
    const char *about, *attributes, *children, *places;
  } cases[] = {
      {"anchors hang corner into corner, and offsets and margins go on from there", "",
       "<Object name='a' anchor='top-right' width='50' height='20'/>"
       "<Object name='b' anchor='bottom' width='50' height='20' y='5'/>"
       "<Object name='c' anchor='fill' margin='10 20 30 40'/>"
       "<Object name='d' anchor='fill-top' height='30' margin='10'/>"
       "<Object name='e' anchor='0 0 0.5 1'/>"
       "<Object name='f' anchor='top-left' width='50' height='20' margin='8'/>",
       "a 350 0 50 20\nb 175 275 50 20\nc 10 20 360 240\nd 10 10 380 30\ne 0 0 200 300\n"
       "f 8 8 50 20\n"},
      {"a row shares what is left among those that grow, and leaves the free ones out",
       "layout='row' gap='10' padding='20'",
       "<Object name='a' width='40' height='40'/><Object name='b' grow='1' height='10'/>"
       "<Object name='c' grow='3' anchor='fill-y'/><Object name='d' width='9' active='false'/>"
       "<Object name='e' isFree='true' anchor='top-right' width='30' height='30'/>",
       "a 20 130 40 40\nb 70 145 75 10\nc 155 20 225 260\nd 196 150 9 0\ne 370 0 30 30\n"},
      {"a column stretches across and spreads along",
       "layout='column' align='stretch' justify='stretch'",
       "<Object name='a' height='40'/><Object name='b' width='50' height='40'/>"
       "<Object name='c' height='40'/>",
       "a 0 0 400 40\nb 0 130 50 40\nc 0 260 400 40\n"},
      {"a column at its end, aligned at its start",
       "layout='column' align='start' justify='end' gap='5'",
       "<Object name='a' width='40' height='40'/><Object name='b' width='50' height='40'/>",
       "a 0 215 40 40\nb 0 260 50 40\n"},
      {"a grid has equal columns and rows as high as their highest",
       "layout='grid' columns='2' gap='10'",
       "<Object name='a' width='40' height='40'/><Object name='b' width='60' height='80'/>"
       "<Object name='c' width='20' height='20'/>",
       "a 10 20 40 40\nb 70 0 60 80\nc 20 90 20 20\n"},
      {"a few in a grid at the centre stand at the centre themselves",
       "layout='grid' columns='4' gap='10' justify='center'",
       "<Object name='a' width='40' height='40'/><Object name='b' width='40' height='40'/>",
       "a 155 0 40 40\nb 205 0 40 40\n"},
      {"boxes without a size are as large as what they hold", "",
       "<Object name='a' anchor='top-left' layout='column' gap='4' padding='10'>"
       "<Object name='b' layout='row'><Object name='c' width='30' height='8'/>"
       "<Object name='d' width='20' height='6'/></Object>"
       "<Object name='e' width='10' height='10'/></Object>",
       "a 0 0 70 42\nb 10 10 50 8\nc 10 10 30 8\nd 40 11 20 6\ne 30 22 10 10\n"},
  };
  for (const auto& one : cases) {
    SceneObject& root = Make(std::string("<Object name='root' width='400' height='300' ") +
                             one.attributes + ">" + one.children + "</Object>");
    EXPECT_EQ(Places(root), one.places) << one.about;
    root.DestroyNow();
  }
}

TEST_F(BoxTest, ARowIsAsHighAsTheWordsThatWrapInTheirShareOfIt) {
  SceneObject& column = Make(
      "<Object layout='column' align='stretch' width='400'>"
      "<Object name='row' layout='row' padding='0 10'><Object width='100' height='20'/>"
      "<Text name='words' text='one two three four five six seven eight nine ten eleven twelve'"
      " size='36' wrap='true' width='0' grow='1'/></Object></Object>");
  SceneObject& row = *column.FindChild("row");
  const auto words = row.FindChild("words")->Find<Text>();
  const Vec2 place = Box::Of(words->Owner()).Size();
  EXPECT_EQ(place.x, 300);
  EXPECT_GT(place.y, 3 * words->size);
  EXPECT_EQ(place.y, words->WantedSize(300).y);
  EXPECT_EQ(Box::Of(column).Size(), (Vec2{400, place.y + 20}));
}

TEST_F(BoxTest, AnswersHoldWithAllChangesMadeJustBefore) {
  SceneObject& row = Make(
      "<Object active='false' layout='row' padding='10'>"
      "<Object name='a' width='40' height='40'/><Object name='b' width='60' height='20'/>"
      "</Object>");
  SceneObject &a = *row.FindChild("a"), &b = *row.FindChild("b");
  EXPECT_EQ(Box::Of(row).Size(), (Vec2{120, 60}));
  EXPECT_EQ(b.LocalPosition().x, 20);

  Box::Of(a).SetSize({140, 90});
  EXPECT_EQ(Box::Of(row).Size(), (Vec2{220, 110}));
  EXPECT_EQ(b.LocalPosition().x, 70);
  a.SetActive(false);
  EXPECT_EQ(b.LocalPosition().x, 0);
  a.SetActive(true);
  a.SetSiblingIndex(1);
  EXPECT_EQ(b.LocalPosition().x, -70);
  SceneObject& late = SceneObject::Create("late", &row);
  Box::Of(late).SetSize({20, 20});
  EXPECT_EQ(Box::Of(row).Size(), (Vec2{240, 110}));
  a.DestroyNow();
  EXPECT_EQ(Box::Of(row).Size(), (Vec2{100, 40}));
}

TEST_F(BoxTest, AMovedObjectStaysMovedWhenTheLayoutChanges) {
  SceneObject& row = Make(
      "<Object layout='row' width='200' height='100'><Object name='a' width='40' height='40'/>"
      "<Object name='b' width='40' height='40' position='7 9'/></Object>");
  SceneObject &a = *row.FindChild("a"), &b = *row.FindChild("b");
  EXPECT_EQ(b.LocalPosition(), Vec3(7, 9));
  a.SetLocalPosition({0, 30});
  EXPECT_EQ(a.LocalPosition(), Vec3(0, 30));
  Box::Of(row).SetSize({400, 100});
  EXPECT_EQ(a.LocalPosition(), Vec3(-100, 30));

  b.SetParent(&canvas->Owner(), true);
  EXPECT_EQ(b.Position(), Vec3(-93, 9));
}

TEST_F(BoxTest, TheCheckOfAllContentKnowsThatScreensHaveBoxes) {
  Assets::Define("templates", "Tested", "<Object layout='row' padding='10 20' gap='x'/>");
  const auto faults = Assets::Check();
  const auto isOurs = [](const std::string& fault) { return fault.find("Tested") != fault.npos; };
  ASSERT_EQ(std::count_if(faults.begin(), faults.end(), isOurs), 1);
  EXPECT_NE(std::find_if(faults.begin(), faults.end(), isOurs)->find("gap"), std::string::npos);
}

TEST_F(BoxTest, EveryDeviceShowsTheWholeCanvas) {
  Box& filling = Box::Of(Make("<Object anchor='fill'/>"));
  const struct {
    Vec2 screen, canvas;
  } devices[] = {
      {{540, 960}, {1080, 1920}}, {{1080, 2400}, {1080, 2400}}, {{768, 1024}, {1440, 1920}}};
  for (const auto& device : devices) {
    Screen::Resize(device.screen);
    EXPECT_EQ(filling.Size(), device.canvas);
    EXPECT_NEAR(filling.ScreenArea().x, 0, 0.01);
    EXPECT_NEAR(filling.ScreenArea().Top(), device.screen.y, 0.01);
  }
  canvas->safeArea = true;
  Screen::Resize({1080, 2400}, {0, 100, 1080, 2200});
  EXPECT_EQ(filling.ScreenArea(), (Rect{0, 100, 1080, 2200}));
}

}  // namespace

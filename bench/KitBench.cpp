/*
 * Measures two costs a player feels in the interface: opening a large popup, and scrolling a long
 * list. Both define their templates in code, so the sizes do not depend on the game's own screens.
 * The driver must exist before the canvas, and the templates before whatever shows them.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/driver/Driver.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollList.h"
#include "game/fronts/PopupConnector.h"
#include "ui/kit/items/ItemBox.h"
#include "ui/kit/lists/ScrollData.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

// Has nothing of its own; its content comes from the template of the same name, defined in the
// benchmark.
class Popup_Bench : public PopupOf<Popup_Bench> {};
COMPONENT(Popup_Bench)

// An item, its name and a button.
class BenchItemRow : public ScrollRow {
 public:
  // These names match the ids in the row's template, so both must change together.
  Ref<Tandrel::ItemBox> box;
  Ref<Text> title;
  FIELDS(box, title)
  void SetRecord(std::shared_ptr<ScrollRecord> record) override {
    // The cast is not checked: a list with this row must be filled with ScrollData and nothing
    // else.
    const auto& data = static_cast<const ScrollData&>(*record);
    // Grades go round from 1 to 6, so record 7 gets grade 2.
    box->Set().SetIcon("Ruby").SetGrade(data.index % 6 + 1).SetLevel(data.index);
    title->SetText(data.identifier);
  }
};
COMPONENT(BenchItemRow)

void DefineRow() {
  Assets::Define("templates", "BenchItemRow",
                 "<BenchItemRow><Image sprite='card' layout='row' gap='20' padding='20'>"
                 "<Use template='ItemBox' id='box'/><Text id='title' style='heading' grow='1'/>"
                 "<ButtonSet type='Green' key='common_btn_equip' width='240'/></Image>"
                 "</BenchItemRow>");
}

// The popups are made here as well, for showing one needs them on a canvas.
SceneObject& MakeScreen() {
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  Template("Popups").Make(&canvas);
  return canvas;
}

// Of two hundred elements, with all its data: a player feels that a popup is late when it takes
// longer than a frame. At most 2 ms.
void OpeningAPopupOf200Elements(benchmark::State& state) {
  Driver game;
  MakeScreen();
  std::string rows;
  for (int row = 0; row < 36; ++row)
    rows +=
        "<Image sprite='card' layout='row' gap='20' padding='10'><Image sprite='Dice' height='64'/>"
        "<Text style='heading' text='The name of a thing' grow='1'/>"
        "<ButtonSet type='Green' text='Equip' width='200'/></Image>";
  Assets::Define("templates", "Popup_Bench",
                 "<Popup_Bench anchor='fill'><Use template='PopupFrame' id='frame' "
                 "titleKey='common_btn_equip'>" +
                     rows + "</Use></Popup_Bench>");
  for (auto _ : state) {
    const auto popup = PopupConnector::Show<Popup_Bench>();
    // Asked for while the clock runs, so that work needed to know the size counts as part of
    // opening.
    benchmark::DoNotOptimize(Box::Of(popup->frame->Owner()).Size());
    state.PauseTiming();
    // Hiding and the frame after it are not timed; they clear the way for the next opening.
    popup->Hide();
    game.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(OpeningAPopupOf200Elements)->Unit(benchmark::kMicrosecond);

// A frame with everything in its place, but without its picture. At most 1 ms.
void ScrollingAListOf1000Items(benchmark::State& state) {
  Driver game;
  DefineRow();
  // The row is named here and looked up by that name, so its template is defined first.
  Assets::Define("templates", "BenchItems",
                 "<ScrollList row='BenchItemRow' gap='10' width='980' height='1500'/>");
  auto& list = Template("BenchItems").Make<ScrollList>(&MakeScreen());
  std::vector<std::shared_ptr<ScrollData>> records;
  for (int index = 0; index < 1000; ++index) {
    records.push_back(std::make_shared<ScrollData>());
    records.back()->index = index;
    records.back()->identifier = "Item " + std::to_string(index);
  }
  list.Fill(records);
  float offset = 0;
  // Steps of 40 reach 200,040 before the list starts again from the top, so a long run keeps
  // moving through the rows.
  for (auto _ : state) {
    // As fast as a finger flings it: some ten rows a second.
    offset = offset > 200'000 ? 0 : offset + 40;
    list.ScrollTo({0, offset});
    game.Frame();
    // Reading the place of each row keeps the work of placing them inside the measurement.
    for (const auto& row : list.Owner().FindAllBelow<BenchItemRow>())
      benchmark::DoNotOptimize(row->title->Owner().Position());
  }
}
BENCHMARK(ScrollingAListOf1000Items)->Unit(benchmark::kMicrosecond);

}  // namespace

/*
 * Measures what the interface costs: making a popup from its template, asking elements for their
 * places, filling a list, and sending a tap through a full screen. Each benchmark makes its own
 * canvas, defines its templates, times the loop over state, and destroys the canvas afterwards.
 * Three of them share the popup of PopupXml, so a change to it shifts their figures together.
 */
#include <benchmark/benchmark.h>

#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/input/Input.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollList.h"

namespace {

class BenchRow : public ScrollRow {
 public:
  Ref<Text> title;
  FIELDS(title)
  void SetRecord(std::shared_ptr<ScrollRecord>) override { title->SetText("a row"); }
};
COMPONENT(BenchRow)

SceneObject& MakeCanvas() { return SceneObject::Create("canvas").Add<Canvas>().Owner(); }

// Twenty rows of five elements: a picture in a frame, two texts and a button.
std::string PopupXml() {
  // The frame itself comes on top of the rows, so one popup has 20 * 5 + 1 = 101 elements.
  std::string xml = "<Image sprite='panel' width='960' layout='column' gap='8' padding='30'>";
  for (int i = 0; i < 20; ++i)
    xml +=
        "<Object layout='row' gap='16' anchor='fill-x'><Image sprite='Dice' height='64'/>"
        "<Text size='34' grow='1' align='left' text='The name of a thing'/>"
        "<Text size='28' color='#ffd166' text='12.5%'/>"
        "<Button sprite='button_green' width='160' height='80'/></Object>";
  return xml + "</Image>";
}

// A player notices a popup that takes longer than a frame; with its data and pictures to come, the
// elements alone may take 1 ms.
void MakingAPopupOf100Elements(benchmark::State& state) {
  SceneObject& canvas = MakeCanvas();
  Assets::Define("templates", "BenchPopup", PopupXml());
  for (auto _ : state) {
    SceneObject& popup = Template("BenchPopup").Make(&canvas);
    // The size is asked for while the clock runs, so that any work needed to answer it is counted
    // too.
    benchmark::DoNotOptimize(Box::Of(popup).Size());
    // Clearing away is not timed. It happens in each round, or the canvas would fill with old
    // popups.
    state.PauseTiming();
    popup.DestroyNow();
    Scenes::Bury();
    state.ResumeTiming();
  }
  canvas.DestroyNow();
}
BENCHMARK(MakingAPopupOf100Elements)->Unit(benchmark::kMicrosecond);

void AskingForThePlacesOf100UnchangedElements(benchmark::State& state) {
  SceneObject& canvas = MakeCanvas();
  Assets::Define("templates", "BenchPopup", PopupXml());
  const auto boxes = Template("BenchPopup").Make(&canvas).FindAllBelow<Box>();
  for (auto _ : state)
    for (const auto& box : boxes) benchmark::DoNotOptimize(box->Owner().LocalPosition());
  canvas.DestroyNow();
}
BENCHMARK(AskingForThePlacesOf100UnchangedElements)->Unit(benchmark::kMicrosecond);

void FillingAListOf1000Records(benchmark::State& state) {
  SceneObject& canvas = MakeCanvas();
  Assets::Define("templates", "BenchRow", "<BenchRow height='100'><Text id='title'/></BenchRow>");
  Assets::Define("templates", "BenchList",
                 "<ScrollList row='BenchRow' gap='10' width='900' height='1200'/>");
  ScrollList& list = Template("BenchList").Make<ScrollList>(&canvas);
  // The same record stands in all 1000 places.
  const ScrollList::Records records(1000, std::make_shared<ScrollRecord>());
  for (auto _ : state) list.Fill(records);
  canvas.DestroyNow();
}
BENCHMARK(FillingAListOf1000Records)->Unit(benchmark::kMicrosecond);

void ATapOnAScreenOf500Elements(benchmark::State& state) {
  SceneObject& canvas = MakeCanvas();
  Assets::Define("templates", "BenchPopup", PopupXml());
  // Five popups of 101 elements make 505 on the canvas.
  for (int i = 0; i < 5; ++i) Template("BenchPopup").Make(&canvas);
  for (auto _ : state) {
    // Each round pushes one tap and runs the input at once, so that taps do not pile up.
    Input::PushTap({270, 480});
    Input::Run();
  }
  canvas.DestroyNow();
}
BENCHMARK(ATapOnAScreenOf500Elements)->Unit(benchmark::kMicrosecond);

}  // namespace

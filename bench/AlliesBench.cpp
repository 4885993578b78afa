#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/save/records/UserInfoColleague.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "tables/items/CurrencyType.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "ui/kit/buttons/LongPressButton.h"
#include "ui/screens/allies/Popup_ColleagueInfo.h"
#include "ui/screens/allies/Popup_ColleagueTechTree.h"

namespace {

// The page of the allies, before a player who owns everything and lets one fight.
struct Den {
  const LogCapture quiet;
  SavedGame game;
  SceneObject& canvas = SceneObject::Create("canvas").Add<Canvas>().Owner();
  const std::string ally = "Colleague8";
  UserInfoColleague* record = nullptr;

  Den() {
    game.Run(0.2);
    Everything::Give();
    Template("BattlePowerBanner").Make(&canvas);
    Template("BottomMenu").Make(&canvas);
    Template("Popups").Make(&canvas);
    Engine::Frame(1.0 / 60);
    BottomConnector::Select(2, 2);
    Engine::Frame(1.0 / 60);
    record = &*ColleagueModel::GetInfo(ally)->colleagueUserInfo;
    CurrencyModel::Add(CurrencyType::Snack, int64_t{1} << 50, "bench");
  }
  static void Press(Tandrel::LongPressButton& button) {
    button.OnPointerDown();
    button.OnPointerUp();
    Engine::Frame(0.02);
    Renderer::Prepare();
  }
};

// One of the fifty a second of a held button, with the frame that follows it, in which the ally
// leaps, and the letters that changed: at most 200 µs.
void ALevelOfAnAlly(benchmark::State& state) {
  Den den;
  const auto popup = PopupConnector::Show<Popup_ColleagueInfo>();
  den.record->level = 100;
  popup->SetInfo(den.ally);
  for (auto _ : state) {
    if (den.record->level > 117) den.record->level = 100;
    Den::Press(*popup->longButton);
  }
}
BENCHMARK(ALevelOfAnAlly)->Unit(benchmark::kMicrosecond);

// The same of a talent, with its whole tree: at most 200 µs.
void ALevelOfATalent(benchmark::State& state) {
  Den den;
  const auto ally = ColleagueModel::GetInfo(den.ally);
  ally->ResetTechTree();
  const auto popup = PopupConnector::Show<Popup_ColleagueTechTree>();
  popup->SetInfo(den.ally);
  for (auto _ : state) {
    if (const auto first = ally->GetTechTreeInfo("TechTree8_1"); first && first->level > 3)
      first->level = 1;
    den.record->treePoint = 100;
    Den::Press(*popup->longButton);
  }
}
BENCHMARK(ALevelOfATalent)->Unit(benchmark::kMicrosecond);

}  // namespace

/*
 * Measures parts of the framework that other code leans on often: pending schedules, stats that
 * feed each other, the writing of large numbers, and table rows. Two of the benchmarks mean
 * something only beside a partner: the schedules with and without entries, and the rows beside a
 * plain vector.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "framework/stats/StatusInfo.h"
#include "framework/time/ScheduleSystem.h"
#include "game/text/NumberDisplay.h"
#include "tables/common/DB_DataStatus.h"

namespace {

constexpr double frameTime = 1.0 / 60;

// What the clock adds to a frame when nothing is due: at most 5 µs.
void AFrameWith1000PendingSchedules(benchmark::State& state) {
  Engine::Begin(true);
  auto& system = Orvik::ScheduleSystem::Instance();
  // Argument 0 leaves the clock without these schedules, and its time is to be subtracted from the
  // other. The nearest of the thousand is 100 days away, so none comes due.
  if (state.range(0))
    for (int i = 0; i < 1000; ++i)
      system.AddSchedule(DateTimeUtil::Now() + Duration::OfDays(100 + i), [] {});
  Engine::Frame(frameTime);
  // Too short for a tick to come.
  for (auto _ : state) Engine::Frame(1e-9);
  Engine::End();
}
BENCHMARK(AFrameWith1000PendingSchedules)->Arg(0)->Arg(1000);

// At most 2 µs.
void AStatChangeThroughAChainOfFour(benchmark::State& state) {
  std::vector<std::shared_ptr<Orvik::StatusInfo>> chain;
  for (int i = 0; i < 4; ++i) {
    auto& stat = chain.emplace_back(Make<Orvik::StatusInfo>());
    stat->SetName("Stat" + std::to_string(i));
    stat->calculationType = Orvik::StatusCalculationType::adder;
    for (int source = 0; source < 20; ++source)
      stat->SetStatusItem("Source" + std::to_string(source), source);
    // Each stat points to the next, so a change of the first has to travel through all four. The
    // pointer is a plain one; the vector keeps its target alive.
    if (i > 0) chain[i - 1]->affectingStatus = stat.get();
  }
  double value = 0;
  // The value differs from the last one each time, so no round sets what is already there.
  for (auto _ : state) chain[0]->SetStatusItem("Source19", ++value);
  benchmark::DoNotOptimize(chain[3]->value);
}
BENCHMARK(AStatChangeThroughAChainOfFour);

// At most 0.5 µs.
void WritingANumberOf30Digits(benchmark::State& state) {
  // A 7 with 29 zeros.
  const BigInteger number = BigInteger::Pow10(29) * 7;
  for (auto _ : state) benchmark::DoNotOptimize(Tandrel::NumberDisplay::ToDividedString(number));
}
BENCHMARK(WritingANumberOf30Digits);

// At most half as long again as the same from a plain vector, which is the next one.
void ReadingAFieldOfEveryRow(benchmark::State& state) {
  const auto rows = DB_DataStatus::FindEntities();
  for (auto _ : state) {
    double sum = 0;
    for (const auto& row : rows) sum += row->defaultValue();
    benchmark::DoNotOptimize(sum);
  }
}
BENCHMARK(ReadingAFieldOfEveryRow);

void ReadingAPlainVectorAsLong(benchmark::State& state) {
  struct Record {
    double defaultValue;
    // Fills the record up to the size of a table row, so that both loops stride over about as much
    // memory.
    char others[sizeof(DB_DataStatus) - sizeof(double)];
  };
  std::vector<const Record*> rows;
  std::vector<Record> records(DB_DataStatus::CountEntities());
  // Read through pointers, as the table's rows are, or the comparison would favour the vector.
  for (const Record& record : records) rows.push_back(&record);
  for (auto _ : state) {
    double sum = 0;
    for (const Record* row : rows) sum += row->defaultValue;
    benchmark::DoNotOptimize(sum);
  }
}
BENCHMARK(ReadingAPlainVectorAsLong);

// At most 60 ns.
void FindingARowByItsName(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(DB_DataStatus::GetEntity("AttackDamageMultiplier"));
}
BENCHMARK(FindingARowByItsName);

}  // namespace

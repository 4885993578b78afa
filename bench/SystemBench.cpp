/*
 * Times BigInteger arithmetic and number formatting, each in a loop of its own, with the results
 * handed to DoNotOptimize so that the compiler cannot drop the work.
 */
#include <benchmark/benchmark.h>

#include "engine/system/BigInteger.h"
#include "engine/system/Format.h"

namespace {

const BigInteger small = 1234567;
const BigInteger large = BigInteger::Pow10(29) + 23456789;

void BigInteger_AddSmall(benchmark::State& state) {
  // A copy, since the loop adds to it: the sum grows through the run, by 17,000 in a thousand
  // rounds.
  BigInteger gold = small;
  for (auto _ : state) benchmark::DoNotOptimize(gold += 17);
}
BENCHMARK(BigInteger_AddSmall);

void BigInteger_AddLarge(benchmark::State& state) {
  BigInteger gold = large;
  for (auto _ : state) benchmark::DoNotOptimize(gold += small);
}
BENCHMARK(BigInteger_AddLarge);

void BigInteger_PriceWithFactor(benchmark::State& state) {
  // Multiplies first, for a factor of 1.23456; 123456 / 100000 alone would be integer division and
  // give 1.
  for (auto _ : state) benchmark::DoNotOptimize(large * 123456 / 100000);
}
BENCHMARK(BigInteger_PriceWithFactor);

void BigInteger_LeadingDigits(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(large.LeadingDigits(3));
}
BENCHMARK(BigInteger_LeadingDigits);

void Format_Counter(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(Format("{0}/{1}", 35, 100));
}
BENCHMARK(Format_Counter);

void Format_Percentage(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(FormatNumber(0.1234, "0.##%"));
}
BENCHMARK(Format_Percentage);

void Format_LargeInGroups(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(FormatNumber(large, "N0"));
}
BENCHMARK(Format_LargeInGroups);

}  // namespace

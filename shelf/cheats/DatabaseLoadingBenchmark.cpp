/*
 * Asks each table for its rows once at the start and logs how many whole milliseconds that took.
 */
#include "shelf/cheats/DatabaseLoadingBenchmark.h"

#include <chrono>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "tables/layer/Tables.h"

namespace Tandrel {

COMPONENT(DatabaseLoadingBenchmark)

void DatabaseLoadingBenchmark::OnStart() {
  // A steady clock is not moved when the system's time is set, so the difference stays true.
  const auto start = std::chrono::steady_clock::now();
  // The rows themselves are not used; the call is made for the time it takes.
  for (const Table* table : Tables::All()) table->Rows();
  const auto taken = std::chrono::steady_clock::now() - start;
  const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(taken).count();
  Log::Info("Database loading: " + ToText(milliseconds) + " ms");
}

}  // namespace Tandrel

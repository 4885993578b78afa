#include "engine/draw/Painting.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <exception>
#include <mutex>
#include <thread>

#include "engine/core/Log.h"
#include "engine/draw/SvgPicture.h"

namespace {

// Less is painted before another thread has come to help.
constexpr int pixelsInStrip = 100'000;

int CountStrips(const Painting::Order& order) {
  return std::clamp(order.width * order.height / pixelsInStrip, 1, order.height);
}

}  // namespace

// Where the threads find their work: a picture stands there once for each of its strips.
class Painting::Studio {
 public:
  static Studio& Get() {
    static Studio studio;
    return studio;
  }

  void Add(const std::shared_ptr<Painting>& painting) {
    {
      const std::lock_guard lock(mutex);
      waiting.insert(waiting.end(), painting->strips, painting);
    }
    hasWork.notify_all();
  }

  void FinishAll() {
    while (const auto painting = Take()) {
      painting->PaintStrip();
      PutDown();
    }
    std::unique_lock lock(mutex);
    isIdle.wait(lock, [this] { return busy == 0; });
  }

 private:
  Studio() {
    constexpr unsigned mostPainters = 7;
    const unsigned cores = std::thread::hardware_concurrency();
    for (unsigned i = 1; i < std::min(cores, mostPainters + 1); ++i)
      painters.emplace_back([this](const std::stop_token& stop) { Work(stop); });
  }

  void Work(const std::stop_token& stop) {
    while (true) {
      {
        std::unique_lock lock(mutex);
        if (!hasWork.wait(lock, stop, [this] { return !waiting.empty(); })) return;
      }
      if (const auto painting = Take()) {
        painting->PaintStrip();
        PutDown();
      }
    }
  }

  std::shared_ptr<Painting> Take() {
    const std::lock_guard lock(mutex);
    if (waiting.empty()) return nullptr;
    ++busy;
    const auto painting = std::move(waiting.front());
    waiting.pop_front();
    return painting;
  }

  void PutDown() {
    const std::lock_guard lock(mutex);
    if (--busy == 0) isIdle.notify_all();
  }

  std::mutex mutex;
  std::condition_variable_any hasWork;
  std::condition_variable_any isIdle;
  std::deque<std::shared_ptr<Painting>> waiting;
  int busy = 0;
  // Last, so that they end before what they use.
  std::vector<std::jthread> painters;
};

Painting::Painting(Order given) : order(std::move(given)), strips(CountStrips(order)) {
  pixels.resize(static_cast<size_t>(order.width) * order.height);
}

std::shared_ptr<Painting> Painting::Begin(Order order) {
  const auto painting = std::make_shared<Painting>(std::move(order));
  Studio::Get().Add(painting);
  return painting;
}

void Painting::FinishAll() { Studio::Get().FinishAll(); }

bool Painting::PaintStrip() {
  const int strip = begun.fetch_add(1);
  if (strip >= strips) return false;
  const int first = order.height * strip / strips, end = order.height * (strip + 1) / strips;
  try {
    SvgPicture(order.file, order.part)
        .Paint(order.width, order.height, first, end, order.dye,
               &pixels[static_cast<size_t>(first) * order.width]);
  } catch (const std::exception& error) {
    // Nothing is to be seen of it, and the game goes on.
    if (strip == 0) Log::Error(error.what());
  }
  if (painted.fetch_add(1) + 1 < strips) return true;
  texture =
      std::make_shared<const Texture>(order.width, order.height, std::move(pixels), order.repeats);
  isDone = true;
  isDone.notify_all();
  return true;
}

TexturePtr Painting::Finish() {
  while (PaintStrip()) continue;
  isDone.wait(false);
  return texture;
}

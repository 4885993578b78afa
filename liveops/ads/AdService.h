#pragma once

#include <functional>
#include <memory>

// Who brings ads to the game. What it tells may come late, and from any thread.
class AdService {
 public:
  enum class News {
    Loaded,
    CannotLoad,
    CannotOpen,
    // He has earned it. The ad is still there until it is closed.
    Rewarded,
    Closed,
  };
  using Tell = std::function<void(News)>;

  virtual ~AdService() = default;

  // The next ad; what becomes of it is told to this one.
  virtual void Load(Tell tell) = 0;
  // The one that is loaded.
  virtual void Show() = 0;

  // The one that belongs to this build.
  static std::unique_ptr<AdService> ForThisBuild();
};

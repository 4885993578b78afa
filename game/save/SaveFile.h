#pragma once

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/core/OrderedMap.h"
#include "engine/system/JsonValue.h"
#include "game/save/SaveStore.h"

// The save as one file on the device. Every save takes the place of the file as a whole, and the
// one before is kept beside it as <path>.before, so that neither a dying device nor a damaged file
// costs more than the last few seconds. Damaged files are set aside and never written over.
//
// The last key of the document, "check", guards all before it. Whoever edits a save by hand takes
// the key out.
class SaveFile : public SaveStore {
 public:
  explicit SaveFile(std::string path);
  // Finishes what it was given.
  ~SaveFile() override;

  Found Load(const std::function<bool(const JsonValue& document)>& take) override;
  void Save(Parts parts) override;
  std::vector<SaveType> TakeFailed() override;
  bool IsStored() const override { return isStored; }
  SaveFault Fault() const override { return isRefused ? SaveFault::Device : SaveFault::None; }
  bool SetAside() override;

  // Whose save lies there: the userId in it. Empty when there is none, or nobody can tell.
  static std::string OwnerOf(const std::string& path);
  // Nothing of it is left, not even what was damaged.
  static void Erase(const std::string& path);

 private:
  // The file's parts, each as text under its key.
  using Texts = OrderedMap<std::string>;

  bool Read(const std::string& file, const std::function<bool(const JsonValue&)>& take);
  // Writes, on a thread of its own, whatever is waiting.
  void Work();
  bool Write();

  const std::string path;
  const std::string before;

  // The worker's own once it runs.
  JsonValue loaded;
  Texts texts;

  std::mutex mutex;
  std::condition_variable changed;
  Parts waiting;
  std::vector<SaveType> failed;
  std::atomic<bool> isRefused = false;
  std::atomic<bool> isStored = true;
  bool isEnding = false;
  std::thread worker;
};

#pragma once

#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "framework/time/Date.h"
#include "game/save/SaveStore.h"
#include "server/ServiceLink.h"

// Brings the player's save to the service, in the order in which he made it, and tries again until
// it is there.
class SaveSender {
 public:
  // Who saves, and where to.
  struct Writer {
    std::string session;
    int server = 0;
    // Given out with the save: whoever reads it next ends this one.
    int64_t number = 0;
  };

  SaveSender(ServiceLink& link, Writer writer) : link(link), writer(std::move(writer)) {}
  // What it still has gets three seconds: no frame comes after the game's end.
  ~SaveSender();
  SaveSender(const SaveSender&) = delete;

  // What is given together is stored together.
  void Send(const SaveStore::Parts& parts);
  // From now on he saves as somebody else, beginning with all that he has.
  void Change(Writer newWriter);
  // The parts that the service has refused since this was last asked: nobody sends them again.
  std::vector<SaveType> TakeRefused();
  // Whether the service cannot be reached, or cannot store anything.
  bool IsFailing() const;
  bool IsIdle() const;
  // SignedOut or OtherDevice, once nothing can be saved any more; Done until then.
  Outcome End() const;
  // Waits until all is stored, or cannot be.
  void Settle();

 private:
  using Texts = std::map<SaveType, std::string>;
  void Work();
  std::string ArgumentsFor(const Texts& parts) const;

  ServiceLink& link;
  mutable std::mutex mutex;
  std::condition_variable changed;
  Writer writer;
  Texts waiting;
  std::vector<SaveType> refused;
  Date date;
  bool isSending = false;
  bool isFailing = false;
  bool isEnding = false;
  bool hasGivenUp = false;
  Outcome end = Outcome::Done;
  std::thread thread;
};

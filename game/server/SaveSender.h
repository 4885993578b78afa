#pragma once

#include <condition_variable>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <thread>
#include <vector>

#include "framework/time/Date.h"
#include "game/save/SaveStore.h"
#include "game/server/UnsentSave.h"
#include "server/ServiceLink.h"

// Brings the player's save to the service, in the order in which he made it, and tries again until
// it is there. What a service elsewhere lacks lies on this device meanwhile.
class SaveSender {
 public:
  // Who saves, and where to.
  struct Writer {
    std::string session;
    int server = 0;
    // Given out with the save: whoever reads it next ends this one.
    int64_t number = 0;
    // None for a service within the game: its saves lie on this device anyway.
    std::unique_ptr<UnsentSave> unsent = {};
    // How many saves he has made: one that is held back on its way must not undo a later one.
    int64_t turn = 0;
  };

  // With all of the save as it is now. If the service has an older one, that is sent first.
  SaveSender(ServiceLink& link, Writer writer, const SaveStore::Parts& whole = {},
             bool isStored = true);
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
  // Whether all that it was given is safe on this device, at least.
  bool IsKept() const;
  bool IsIdle() const;
  // SignedOut, OtherDevice or GoneBack, once nothing can be saved any more; Done until then.
  Outcome End() const;
  // Waits until all is stored, or cannot be.
  void Settle();

 private:
  using Texts = std::map<SaveType, std::string>;
  void Work();
  std::string ArgumentsFor(const Texts& parts) const;
  void DropUnsent(Outcome outcome, const Texts& sent);

  ServiceLink& link;
  mutable std::mutex mutex;
  std::condition_variable changed;
  Writer writer;
  Texts waiting;
  Texts whole;
  // Those of which the service has an older state, or none.
  std::set<SaveType> lacking;
  std::vector<SaveType> refused;
  // The writer's last turn that is known to have arrived.
  int64_t arrived = 0;
  Date date;
  // Longer than one question takes.
  bool isBehind = false;
  bool isSending = false;
  bool isFailing = false;
  bool isEnding = false;
  bool hasGivenUp = false;
  Outcome end = Outcome::Done;
  std::thread thread;
};

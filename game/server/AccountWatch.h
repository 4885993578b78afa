#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Task.h"

class FirebaseManager;

// The service ends the game: another device goes on with it, the servers rest, the player is
// blocked, his account is no more, or the service has an older save than he had.
ENUM(GameEnd, OtherDevice, Emergency, Blocked, SignedOut, GoneBack)
struct GameEnds {
  GameEnd type;
};

// Hears what the service has to tell the player at once.
class AccountWatch {
 public:
  // Letters wait for the player.
  bool isMailAlarm = false;
  Event<bool> onMailChanged;
  // Looks at them again: he has taken some.
  void CheckMails();
  // Whether it has asked for the first time.
  bool hasLooked = false;
  // Why the game has ended; it goes on no more.
  std::optional<GameEnd> end;

 protected:
  // Begins anew, with whoever is signed in by now.
  void Watch(FirebaseManager& server);
  void StopWatching() { watching.Cancel(); }
  void EndGame(GameEnd reason);

 private:
  static Task<> Look(FirebaseManager& server);

  CancelSource watching;
  // Letters that the service has. It lets go of one when it gets a save that holds what was in it.
  std::vector<std::string> mails;
};

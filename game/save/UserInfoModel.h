#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Task.h"
#include "framework/base/ModelBaseSO.h"
#include "game/save/SaveStore.h"
#include "game/save/SavedState.h"

// Told when the game begins: how the player's save was found.
struct SaveFound {
  SaveStore::Found type;
};

// Everything the player has achieved. Whoever changes something here asks for its part to be saved:
//
//   state.gold->Add(250, "Stage_Win");
//   state.SaveToServer(SaveType::Currency, SavePriority::Middle);
//
// None of its records is ever missing. Loading replaces most of them: listeners come after it.
class UserInfoModel : public Orvik::ModelBaseSO, public SavedState {
 public:
  // The root's; asking before there is a root ends the callback that asks.
  static UserInfoModel& Instance();

  // Loads the state, or makes a new player's, and keeps it saved from then on. For the root, once.
  void Init();
  // How the load went. Unreadable: the player is shown a new state, of which nothing is saved until
  // he decides to begin anew.
  SaveStore::Found Found() const { return found; }
  // Puts the unreadable save aside. False when it cannot be, and then all stays as it is.
  bool BeginAnew();

  // Asks for the part to be saved soon. That only ever pulls the next save forward, and all parts
  // that wait are saved together: a price never without what it paid for.
  void SaveToServer(SaveType type, SavePriority priority);
  // Saves everything now.
  void SaveAll();
  // Whether the player would lose what he has done since: the last save could not be written. It is
  // tried again and again.
  bool IsSaveFailing() const { return GetSaveFault() != SaveFault::None; }
  SaveFault GetSaveFault() const;
  // Whether all that was saved is safe, in every place.
  bool IsSaved() const;
  // Once it is; false when that is not to be had now.
  Task<bool> WhenSaved();
  // Nothing is saved any more, and nothing of it is left on this device.
  void Erase();
  // While it is set, nothing is saved; requests wait.
  bool stopSave = true;

  // Whether the daily refresh has run on this Korean day.
  static bool isToday();

 protected:
  // Where the state is kept: it is loaded from the first of these and saved to all. None for a
  // prepared state, which is only played with.
  virtual std::vector<std::unique_ptr<SaveStore>> MakeStores() const;

 private:
  void LoadData();
  bool LoadPrepared();
  // All of the document or, when anything in it cannot be read, nothing.
  bool OverwriteJson(const JsonValue& document);
  void CreateInfo();
  void SaveNewPlayer();
  // What every player has, whatever his save says.
  void CheckUserInfo();

  void OnUpdate();
  void SaveParts(const std::function<bool(SaveType)>& isWanted);

  SaveStore::Found found = SaveStore::Found::Nothing;
  std::vector<std::unique_ptr<SaveStore>> stores;
  std::map<SaveType, SavePriority> dicSaves;  // the parts that wait
  double saveEstimatedTime = 0;               // of the next save, in real time
};

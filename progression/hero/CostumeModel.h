#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"
#include "engine/draw/Sprite.h"
#include "framework/saved/RecordPtr.h"
#include "tables/common/AttributeType.h"
#include "tables/layer/RowPtr.h"

class CharacterSpineSO;
class DB_UserCostume;
class DB_UserProfile;
class UserEquipItem;

// The costumes that the hero wears: his look, his element, and the picture that goes with them.
class CostumeModel {
 public:
  static int count();
  static RowPtr<DB_UserCostume> Get(std::string_view identifier);
  static RowPtr<DB_UserCostume> Get(int num);
  static RowPtr<DB_UserCostume> GetData(std::string_view identifier) { return Get(identifier); }
  static std::string GetID(int num);
  // As screens list them.
  static std::vector<RowPtr<DB_UserCostume>> GetList();

  static std::string GetTitle(std::string_view identifier);
  static std::string GetSpine(std::string_view identifier);
  static Ref<CharacterSpineSO> GetCharacter(std::string_view identifier);
  static SpritePtr GetBackground(std::string_view identifier);
  // Where a player who does not have it is led, and how it is had.
  static std::string GetShortcut(std::string_view identifier);
  static std::string GetUnlockType(std::string_view identifier);
  static AttributeType GetAttributeType(std::string_view identifier);

  // --- What the hero wears ---

  static RecordPtr<UserEquipItem> GetEquip();
  // Empty, and none, without a costume.
  static std::string GetEquipName();
  static RowPtr<DB_UserCostume> GetEquipData();
  static bool isEquip(std::string_view identifier);
  // Neutral without a costume.
  static AttributeType GetUserAttribute();
  // Nothing happens when the player does not have it.
  static void SetCostume(std::string_view identifier);

  static RowPtr<DB_UserProfile> GetProfile(std::string_view identifier);
  static RowPtr<DB_UserProfile> GetProfile(int num);
  // Of a profile picture, and of the player's own: the one that he has chosen, or else that of the
  // costume he wears.
  static std::string GetProfileIcon(std::string_view identifier);
  static std::string GetProfileIcon();
  static std::string GetProfileFrame();
  // Each costume brings its picture and its frame, each ally its picture.
  static bool OwnsProfile(std::string_view identifier);
  static bool BringsProfile(const DB_UserCostume& costume, std::string_view identifier);

  // --- The "new" marks: of this run, and the lasting one, which is saved ---

  static bool GetNew(std::string_view identifier);
  static bool GetNewReal(std::string_view identifier);
  static void SetNew(std::string_view identifier, bool isNew);
  static void SetNewReal(std::string_view identifier, bool isNew);
  static bool CheckNew();
  static void TurnOnNew();

  // What all that he owns give together, by stat.
  static OrderedMap<double> GetOwnStatusTotal();
};

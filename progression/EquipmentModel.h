#pragma once

#include <string>
#include <string_view>

enum class InventoryType : int;
class StatusConnector;
class UserInfoModel;

// Items with levels, and what is worn of them.
class EquipmentModel {
 public:
  // Pushes what owned and worn items give to the hero's stats: all equipment and costumes, or one
  // kind, which may also be skills or spirit stones.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector,
                        InventoryType kind);

  // Has every slot of equipment tell when an item leaves it.
  static void SetListenerEquippedItem();
  // Takes back what an item gave that has left its slot.
  static void SetRemoveEquipStatus(const std::string& type, const std::string& identifier,
                                   const std::string& originalId, std::string_view eventName);

  static int GetGrade(std::string_view identifier);
  // The copies that make one of the next rank.
  static int mergeCost();
};

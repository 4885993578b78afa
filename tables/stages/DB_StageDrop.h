#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;
class DB_Stage;
class DB_StageSpecialDrop;

// What a stage yields while the player is away, for every "AfkDropInterval" seconds.
class DB_StageDrop : public Row<DB_StageDrop> {
  TABLE(StageDrop)
  FIELD(NameOf<DB_Stage>, stageName)
  // A whole number of any size.
  FIELD(std::string, goldDrop)
  // One entry for each thing that may drop; both amounts may come.
  FIELD(NamesOf<DB_InventoryView>, normalDropInventoryItem)
  FIELD(std::vector<int64_t>, normalDropAmountMin)
  FIELD(std::vector<int64_t>, normalDropAmountMax)
  FIELD(std::vector<float>, normalDropRate)
  FIELD(Owned<DB_StageSpecialDrop>, specialDropType)

  // The stages where it falls.
  std::optional<std::vector<RowPtr<DB_Stage>>> RelatedStageListUsingdropDataRelation() const;
  static void CheckRows(TableCheck& check);
};

#include "tables/common/DB_DbPartitionVerticalMetas.h"

DB_DbPartitionVerticalMetas& DB_DbPartitionVerticalMetas::AddTo(DB_DbPartitionVertical& owner,
                                                                std::string name,
                                                                const Table& table) {
  auto& row = static_cast<DB_DbPartitionVerticalMetas&>(Meta().AddRow(std::move(name)));
  row.DbPartitionVerticalStored = {owner.name(), &owner};
  row.metaRefStored = &table;
  using List = Owned<DB_DbPartitionVerticalMetas>;
  List list = owner.Get<List>("DbPartitionVerticalMetas");
  list.rows.emplace_back(&row);
  owner.Set("DbPartitionVerticalMetas", std::move(list));
  return row;
}

#pragma once

#include "tables/layer/Table.h"

class DB_DbPartitionVerticalMetas;

// Tables that belong together, for whoever delivers content in pieces.
class DB_DbPartitionVertical : public Row<DB_DbPartitionVertical> {
  TABLE(DbPartitionVertical)
  FIELD(Owned<DB_DbPartitionVerticalMetas>, DbPartitionVerticalMetas)
};

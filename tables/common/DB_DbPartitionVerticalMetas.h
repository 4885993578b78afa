#pragma once

#include "tables/common/DB_DbPartitionVertical.h"
#include "tables/layer/Tables.h"

// One table of a partition.
class DB_DbPartitionVerticalMetas : public Row<DB_DbPartitionVerticalMetas> {
  TABLE(DbPartitionVerticalMetas)
  FIELD(Link<DB_DbPartitionVertical>, DbPartitionVertical)
  FIELD(const Table*, metaRef)
};

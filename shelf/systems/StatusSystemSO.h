#pragma once

#include <vector>

#include "framework/base/SingletonScriptableObject.h"
#include "framework/stats/StatusInfo.h"

namespace Orvik {

// The stats that there are, as content lists them.
class StatusSystemSO : public SingletonScriptableObject<StatusSystemSO> {
 public:
  std::vector<Ref<StatusInfo>> infos;
  FIELDS(infos)
};

// Names the stat that something bears on.
struct StatusAffectedItemData {
  Ref<StatusInfo> statusInfo;
};

}  // namespace Orvik

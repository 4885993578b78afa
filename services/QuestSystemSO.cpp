#include "services/QuestSystemSO.h"

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"

DATA_ASSET(Tandrel::QuestSystemSO)

namespace Tandrel {

void QuestSystemSO::Set() {
  instance = this;
  NotBuiltYet("QuestSystemSO::Set");
}

void QuestSystemSO::SetNowMainQuest() { NotBuiltYet("QuestSystemSO::SetNowMainQuest"); }

}  // namespace Tandrel

#include "ui/kit/buttons/ContentGate.h"

#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/ToastMessageConnector.h"
#include "tables/common/E_Limitation.h"

bool ContentGate::IsOpen(E_Limitation content) {
  return content == E_Limitation::NONE || RequirementSystemSO::Instance()->IsOpen(content);
}

void ContentGate::TellWhyClosed(E_Limitation content) {
  ToastMessageConnector::Message(RequirementSystemSO::Instance()->GetLimitMessage(content));
}

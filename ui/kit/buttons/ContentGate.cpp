#include "ui/kit/buttons/ContentGate.h"

#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/ToastMessageConnector.h"

bool ContentGate::IsOpen(const GateName& content) {
  return content.name.empty() || RequirementSystemSO::Instance()->IsOpen(content);
}

void ContentGate::TellWhyClosed(const GateName& content) {
  ToastMessageConnector::Message(RequirementSystemSO::Instance()->GetLimitMessage(content));
}

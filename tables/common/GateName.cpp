#include "tables/common/GateName.h"

#include "tables/common/DB_DataContentOpen.h"
#include "tables/common/E_Limitation.h"

GateName::GateName(E_Limitation content) : name(EnumName(content)) {}

bool FromText(std::string_view text, GateName& gate) {
  if (!DB_DataContentOpen::GetEntity(text)) return false;
  gate.name = text;
  return true;
}

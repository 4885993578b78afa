#include "ui/screens/skills/Page_Pet_Sprit.h"

#include "engine/content/ContentType.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "progression/stones/SpiritStoneModel.h"
#include "tables/skills/DB_SpiritStone.h"

COMPONENT(Page_Pet_Sprit)

std::vector<std::shared_ptr<SkillScrollData>> Page_Pet_Sprit::LoadData() const {
  std::vector<std::shared_ptr<SkillScrollData>> rows;
  for (const auto& stone : SpiritStoneModel::GetList()) {
    rows.push_back(std::make_shared<SkillScrollData>());
    rows.back()->identifier = stone->name();
  }
  if (!rows.empty()) rows[0]->marker = "Btn_SpiritStone_1";
  return rows;
}

// All of them raise the same stat.
std::string Page_Pet_Sprit::OwnStatus() const {
  const std::string any = SpiritStoneModel::GetName(0);
  return Tandrel::StringUtil::GetString(
      "colleague_desc_get_status", SpiritStoneModel::GetOwnStatusLocalText(any),
      Tandrel::NumberDisplay::GetString(SpiritStoneModel::GetOwnStatusTotalValue(),
                                        SpiritStoneModel::GetOwnStatusDisplayTytpe(any)));
}

bool Page_Pet_Sprit::HasEmptySlot() const { return SpiritStoneModel::HasEmptySlot(); }

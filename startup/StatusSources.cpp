#include "game/stats/StatusConnector.h"
#include "game/stats/StatusSource.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/growth/TrainingModel.h"
#include "progression/hero/BattlePowerSum.h"
#include "progression/hero/TierModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/stones/SpiritStoneModel.h"
#include "progression/treasures/TreasureModel.h"
#include "town/TownModel.h"

namespace {

constexpr StatusSource statusSources[] = {
    {StatusOriginType::spiritStone, &SpiritStoneModel::SetStatus},
    {StatusOriginType::advertisement,
     [](UserInfoModel& userInfoModel, StatusConnector& statusConnector) {
       AdvertisementSystem::Instance()->SetStatus(userInfoModel, statusConnector);
     }},
    {StatusOriginType::equipment, &EquipmentModel::SetStatus},
    {StatusOriginType::training, &TrainingModel::SetStatus},
    {StatusOriginType::treasure, &TreasureModel::SetStatus},
    {StatusOriginType::skill, &SkillModel::SetStatus},
    {StatusOriginType::townBuilding, &TownModel::SetStatus},
    {StatusOriginType::research, &ResearchModel::SetStatus},
    {StatusOriginType::colleague, &ColleagueModel::SetStatus},
    {StatusOriginType::tier, &TierModel::SetStatus},
    {StatusOriginType::Growth, &GrowthModel::SetStatus},
};

constexpr PowerSource powerSources[] = {
    {&BattlePowerSum::CharacterPower}, {&BattlePowerSum::ColleaguePower},
    {&BattlePowerSum::SpiritPower},    {&BattlePowerSum::SkillPower},
    {&BattlePowerSum::HealthPower},
};

}  // namespace

constinit const std::span<const StatusSource> StatusSource::all = statusSources;
constinit const std::span<const PowerSource> PowerSource::all = powerSources;

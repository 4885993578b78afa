/*
 * Sets up SkillDataSO as a data asset, which McSkillModel::OnLoad loads by name.
 */
#include "characters/hero/SkillDataSO.h"

#include "battle/field/CameraShakeSO.h"
#include "engine/content/ContentType.h"

DATA_ASSET(SkillDataSO)

/*
 * Keeps a daily and a weekly quest series in one data asset, both without quests at first.
 */
#pragma once

#include "engine/content/DataAsset.h"
#include "framework/counters/QuestSeries.h"

namespace Orvik {

class QuestSystemSO : public DataAsset {
 public:
  QuestSeries daily{"daily", QuestType::daily};
  QuestSeries weekly{"weekly", QuestType::weekly};
};

}  // namespace Orvik

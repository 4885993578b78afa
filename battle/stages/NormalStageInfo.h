#pragma once

#include <string_view>

#include "battle/stages/StageBaseInfo.h"

class DB_Stage;
class DB_StageChapter;

// A stage of the road.
class NormalStageInfo : public StageBaseInfo {
 public:
  explicit NormalStageInfo(std::string_view stageName);

  RowPtr<DB_Stage> stageData;
  RowPtr<DB_StageChapter> chapterData;
  bool hasBoss = false;
  // The boss's figure; empty without one.
  std::string bossSO;

  void SetStage(std::string_view stageName);

 protected:
  // Developers may have all foes be the same.
  int ChooseEnemy(int number) const override;

 private:
  void FindBoss();
};

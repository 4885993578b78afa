#pragma once

#include <string>

#include "ui/screens/stage/UI_RankingPanel.h"

class Image;
class Text;
class UserBox;

// A player's place in a ranking: the first three have medals.
class UI_RankingListItem : public RowOf<RankScrollData> {
 public:
  Ref<Image> rankIcon;
  Ref<Text> rankLabel;
  Ref<UserBox> box;
  Ref<Text> userName;
  // Not there for who has none.
  Ref<SceneObject> strength;
  Ref<Text> power;
  // The stage that he has cleared, or his damage.
  Ref<Text> score;
  std::vector<SpritePtr> rankSprites;
  FIELDS(rankIcon, rankLabel, box, userName, strength, power, score, rankSprites)

  // The player himself.
  void Set(int64_t rank);
  void SetDamage(double damage);

 private:
  void Show() override;
  void SetRank(int64_t rank);
  void SetCostume(const std::string& costume);
  void SetScore(int64_t stage);
};

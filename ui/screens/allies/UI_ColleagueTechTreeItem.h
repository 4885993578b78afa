#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"

class Animator;
class Image;
class UI_ColleagueTechTreeIcon;

// A talent in its tree, with the lines to those that it opens.
class UI_ColleagueTechTreeItem : public Component {
 public:
  // Behind its icon. Talents further up are made later, and stand on the lines that lead to them.
  Ref<SceneObject> lineParent;
  Template linePrefab;
  // While it is being learned, and when it is.
  std::vector<SpritePtr> lineSprites;
  Ref<UI_ColleagueTechTreeIcon> icon;
  std::vector<Ref<SceneObject>> goOnSelected;
  // Has the trigger "upgrade".
  Ref<Animator> ani;
  FIELDS(lineParent, linePrefab, lineSprites, icon, goOnSelected, ani)
  METHODS(OnClick)

  std::string techTreeId;

  // Its middle, from the foot of the tree.
  void Set(const std::string& ally, const std::string& talent, Vec2 place,
           Callback<void(const std::string&)> onSelect);
  void SetLine(const std::vector<Ref<UI_ColleagueTechTreeItem>>& items);
  void Refresh();
  void Select(bool isSelected);
  bool IsMaxLevel() const;

 private:
  void OnClick() { onClick(techTreeId); }

  std::string colleagueId;
  std::vector<Ref<Image>> imgLines;
  Callback<void(const std::string&)> onClick;
};

#pragma once

#include "ui/kit/lists/ScrollData.h"

class Text;
namespace Tandrel {
class ItemBox;
}

// Something that the player collects, with what having it gives.
class CollectionItem : public RowOf<ScrollData> {
 public:
  Ref<Text> title;
  Ref<Text> info;
  Ref<Tandrel::ItemBox> box;
  FIELDS(title, info, box)

 private:
  void Show() override;
};

#pragma once

#include "ui/screens/store/Page_Store_IAP.h"

// What is bought once and stays.
class Page_Store_Special : public Page_Store_IAP {
 public:
  // A kind word, for as long as he has none of it.
  Ref<SceneObject> empty;
  FIELDS_OF(Page_Store_IAP, empty)

  BaseMenuPageStore& _Refresh() override;
};

#pragma once

#include <string>
#include <vector>

#include "engine/content/Template.h"
#include "framework/base/ModelBaseSO.h"

// The template of one class of popups.
struct PopupModel {
  // The class; with its namespace where two have the same name.
  std::string name;
  Template assetReference;
  FIELDS(name, assetReference)
};

// The popups whose templates do not simply bear the name of their class.
class PopupSetSO : public DataAsset {
 public:
  std::vector<PopupModel> models;
  FIELDS(models)
};

#pragma once

#include "engine/content/DataAsset.h"

namespace Orvik {

// Marks a data asset as a model.
class ModelBaseSO : public DataAsset {};

}  // namespace Orvik

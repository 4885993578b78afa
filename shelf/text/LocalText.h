#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"

namespace Tandrel {

// Fills the places of a text, "Version {0}", in the label beside it. A plain text needs only the
// label's own key.
class LocalText : public Component {
 public:
  std::string identifier;
  // At most three.
  std::vector<std::string> args;
  FIELDS(identifier, args)

 protected:
  void OnStart() override;
};

// The same for words on the field.
class LocalTextInGame : public LocalText {};

}  // namespace Tandrel

#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/input/PointerListener.h"

// Tells which link of the text beside it was tapped: <link="terms">Terms</link>.
class TMProHyperLink : public Component, public PointerListener {
 public:
  Event<const std::string&> OnClickLink;
  FIELDS(OnClickLink)

  void OnClick(const PointerEvent& event) override;
};

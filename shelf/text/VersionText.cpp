#include "shelf/text/VersionText.h"

#include "engine/content/ContentType.h"
#include "engine/system/Device.h"
#include "engine/text/Text.h"

COMPONENT(VersionText)

void VersionText::OnStart() {
  if (const auto text = Owner().Find<Text>()) text->SetText(Device::AppVersion());
}

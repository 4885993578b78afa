#include "ui/screens/title/TitleLanguageSetting.h"

#include "engine/content/ContentType.h"
#include "engine/system/Device.h"
#include "engine/ui/Image.h"

COMPONENT(TitleLanguageSetting)

void TitleLanguageSetting::OnStart() {
  image->SetSprite(sprites.at(Device::Language() == SystemLanguage::Korean ? 0 : 1));
}

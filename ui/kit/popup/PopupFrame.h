#pragma once

#include <string>

#include "engine/ui/Image.h"

class Text;

// The panel that most popups stand on: a ribbon with the title, a button to close it, and the way
// in which it opens. It is as high as what stands in it, unless it is told a height.
//
//   <Popup_Sweep anchor="fill">
//     <Use template="PopupFrame" id="frame" titleKey="sweep_popup_title">
//       ...
class PopupFrame : public Image {
 public:
  std::string titleKey;
  Ref<Text> titleText;
  Ref<SceneObject> closeButton;
  // Without a button, the popup's own ones close it.
  bool isClosable = true;
  // Heard when it opens.
  std::string openSound = "Sfx_Open";
  FIELDS_OF(Image, titleKey, titleText, closeButton, isClosable, openSound)
  METHODS(OnClickClose)

  void SetTitle(const std::string& text);

 protected:
  void OnCreate() override;

 private:
  void OnClickClose();
};

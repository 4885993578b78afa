#pragma once

#include "liveops/ads/AdService.h"
#include "ui/kit/popup/BasePopup.h"

class AdStage;
class Image;
class Text;

// The game's own ad. The player may leave at any time; who stays for five seconds has earned his
// reward. However it ends, its service hears of both, once.
class Popup_HouseAd : public PopupOf<Popup_HouseAd> {
 public:
  Ref<Image> place;
  Ref<AdStage> stage;
  Ref<Text> star;
  Ref<Text> line;
  // What closing it would mean just now.
  Ref<Text> note;
  Ref<Image> ring;
  Ref<SceneObject> claim;
  FIELDS_OF(BasePopup, place, stage, star, line, note, ring, claim)

  void Play(AdService::Tell value);

 protected:
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  void ShowRest(double seconds);

  AdService::Tell tell;
  double end = 0;
  bool isEarned = false;
};

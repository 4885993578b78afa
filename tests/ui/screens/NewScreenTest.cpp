#include "engine/content/ContentType.h"
#include "game/fronts/PopupConnector.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/Navigation.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/panels/PanelOf.h"
#include "ui/kit/popup/BasePopup.h"

// All that a new feature brings: a popup, a button in the HUD, and the line between them. No other
// file knows of any of it.
namespace {

constexpr auto openPicnic = OwnKind<NavigationEventType>("Picnic");

class Popup_Picnic : public PopupOf<Popup_Picnic> {};
COMPONENT(Popup_Picnic)

void ShowPicnic(const NavigationEvent&) { PopupConnector::Show<Popup_Picnic>(); }
ANSWERS(NavigationEvent, openPicnic, ShowPicnic)

class PicnicButton : public PanelOf<PicnicButton> {
 public:
  METHODS(OnClick)

 private:
  void OnClick() { Raise(openPicnic); }
};
COMPONENT(PicnicButton)

class NewScreen : public ScreenTest {};

TEST_F(NewScreen, OpensFromItsButtonInTheHudThoughNobodyElseKnowsOfIt) {
  Define("Popup_Picnic",
         "<Popup_Picnic><Text name='title' key='common_btn_comfirm'/></Popup_Picnic>");
  Make<Navigation>(R"(<Navigation anchor="fill">
      <PicnicButton id="panels">
        <Button name="picnic" sprite="hud_round" width="112" height="112" onClick="OnClick"/>
      </PicnicButton>
    </Navigation>)");
  game.Frame();
  game.Tap("picnic");
  EXPECT_TRUE(game.IsShown("Popup_Picnic"));
}

}  // namespace

/*
 * Builds the text of one scene from back to front: scenery, then wolves with their bars and
 * numbers, then the HUD on a canvas. Places come from arithmetic on the loop counters and not from
 * chance, so each call gives the same text and measurements can be compared.
 */
#pragma once

#include <string>

// A scene as full as battles come: scenery in six layers, forty wolves with shadows and bars, their
// damage numbers and the whole HUD.
inline std::string BattleScene() {
  std::string scene = "<Scene><Camera size='9.6'/><SpriteView sprite='sky' sortingOrder='-100'/>";
  const auto add = [&scene](const std::string& element) { scene += element; };
  // Each piece starts inside the quotes of sprite and ends inside those of size; the text added
  // around it opens the first and closes the last.
  for (const char* layer :
       {"hills_far' position='0 -3.4' size='2400 360",
        "hills_near' position='0 -4.6' size='2400 320", "trees' position='0 -4.7' size='2400 300",
        "ground' position='0 -7.8' size='2400 360"})
    add("<SpriteView isTiled='true' offset='0.3 0' sortingOrder='-50' sprite='" +
        std::string(layer) + "'/>");
  add("<SpriteView sprite='cloud' position='-2 4' sortingOrder='-90'/>");

  const char* skins[] = {"default", "fire", "water", "wind", "electric"};
  for (int i = 0; i < 40; ++i) {
    // Spreads the wolves from -4.5 to 4.4 across, each a little lower than the one before: wolf 3
    // gets 111 % 90 / 10 - 4.5 = -2.4 and -3.3. The sorting order rises with the counter as well.
    const std::string place =
        std::to_string(i * 37 % 90 / 10.0 - 4.5) + " " + std::to_string(-3 - i * 0.1);
    const std::string turned = i % 2 ? "-1 1" : "1 1";
    add("<FieldGroup sortingOrder='" + std::to_string(i) + "' position='" + place +
        "'><SpriteView sprite='shadow'/><Skeleton data='wolf' animation='Move' scale='" + turned +
        "' skin='" + skins[i % 5] +
        "'/><SpriteView size='104 14' color='#2b2d42' position='0 1.9'/>"
        "<SpriteView size='60 8' color='#ef476f' position='-0.2 1.9'/></FieldGroup>");
    // Only the odd wolves have a number, from 7919 for wolf 1 to 308841 for wolf 39.
    if (i % 2)
      add("<Text style='number' text='" + std::to_string(i * 7919) +
          "' sortingOrder='99' position='" + place + "'/>");
  }

  add("<Canvas safeArea='true'>");
  for (int i = 0; i < 5; ++i) {
    // Columns at 20, 220 and so on to 820; the widest element, 190, leaves a gap of 10.
    const std::string x = std::to_string(i * 200 + 20);
    add("<Image sprite='toast' width='190' height='64' anchor='top-left' y='-20' x='" + x +
        "'><Image sprite='Gold' width='52' anchor='left' x='6'/>"
        "<Text style='small_number' text='12.5K' x='20'/></Image>");
    add("<Button sprite='button_blue' width='180' height='140' anchor='bottom-left' y='20' x='" +
        x + "' text='Hero' textStyle='small_button'/>");
    add("<Image sprite='frame_grade" + std::to_string(i + 1) +
        "' width='150' height='150' anchor='bottom-left' y='190' x='" + x +
        "'><Image sprite='Status_Fire' width='100'/><Image sprite='gauge_fill' width='120' "
        "height='20' anchor='bottom' y='10' fill='0.4'/><Text style='small_number' text='3.2'/>"
        "</Image>");
  }
  return scene + "</Canvas></Scene>";
}

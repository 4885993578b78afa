#include "ui/screens/dungeons/Page_Adventure.h"

#include "battle/dungeons/DungeonModel.h"
#include "engine/content/ContentType.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/screens/dungeons/DungeonText.h"

COMPONENT(Page_Adventure)

BaseMenuPage& Page_Adventure::_Show() {
  nowPage->_Show();
  nowPage->_SetEvent({this, &Page_Adventure::PassOn});
  return PageOf::_Show();
}

BaseMenuPage& Page_Adventure::_Refresh() {
  nowPage->_Refresh();
  const bool isAny = DungeonModel::IsSweepAllAvailable();
  sweepAll->SetButton(isAny ? ButtonType::Green : ButtonType::Gray);
  sweepAll->whyNot = DungeonText::WhyNoSweepAll();
  sweepAllAlarm->SetActive(isAny);
  return *this;
}

BaseMenuPage& Page_Adventure::_Hide() {
  nowPage->_Hide();
  return PageOf::_Hide();
}

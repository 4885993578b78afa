/*
 * Sends each call to the panels in the order of their list; with an empty list the calls meant for
 * all of them do nothing.
 */
#include "shelf/hud/StageNavigation.h"

#include "engine/content/ContentType.h"

COMPONENT(StageNavigation)

StageNavigation& StageNavigation::Set() {
  for (const auto& panel : panels) panel->_Set();
  return *this;
}
StageNavigation& StageNavigation::Refresh() {
  for (const auto& panel : panels) panel->_Refresh();
  return *this;
}
StageNavigation& StageNavigation::Refresh(int num) {
  // Counted from 0; at() throws for a number outside the list.
  panels.at(num)->_Refresh();
  return *this;
}
StageNavigation& StageNavigation::RefreshAlarm() {
  for (const auto& panel : panels) panel->_RefreshAlarm();
  return *this;
}

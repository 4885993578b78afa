/*
 * Reaches the one mail system that the game manager holds.
 */
#include "liveops/mail/MailModel.h"

#include "game/root/GameManager.h"

MailSystem& MailModel::System() { return *Tandrel::GameManager::Instance().mailSystem; }

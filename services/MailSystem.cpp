#include "services/MailSystem.h"

#include "engine/core/Log.h"

MailSystem::MailSystem(Duration, Duration) { NotBuiltYet("MailSystem"); }

/*
 * Keeps two lists without duplicates: the targets at which the tutorial's arrow can point, and the
 * identifiers of dialogues. Add and Remove look after the first and leave a mark in waitRefresh
 * that the targets have to be looked at again. AddDialogue, RemoveDialogue and CheckDailogue look
 * after the second.
 */
#include "services/quests/QuestSystemSO.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Log.h"
#include "ui/framework/pointer/IndicatorNew.h"

DATA_ASSET(Tandrel::QuestSystemSO)

namespace Tandrel {

void QuestSystemSO::Set() {
  instance = this;
  NotBuiltYet("QuestSystemSO::Set");
}

void QuestSystemSO::SetNowMainQuest() { NotBuiltYet("QuestSystemSO::SetNowMainQuest"); }

void QuestSystemSO::InitDailyQuest() { NotBuiltYet("QuestSystemSO::InitDailyQuest"); }
void QuestSystemSO::SetDailyQuest() { NotBuiltYet("QuestSystemSO::SetDailyQuest"); }
void QuestSystemSO::RefreshIndisReal() { NotBuiltYet("QuestSystemSO::RefreshIndisReal"); }

void QuestSystemSO::Add(IndicatorNew& target) {
  const Ref<IndicatorNew> added = &target;
  if (std::ranges::find(indicatorNews, added) == indicatorNews.end())
    indicatorNews.push_back(added);
  // Set even if the target was already in the list.
  waitRefresh = true;
}

void QuestSystemSO::Remove(IndicatorNew& target) {
  std::erase(indicatorNews, Ref<IndicatorNew>(&target));
  waitRefresh = true;
}

bool QuestSystemSO::DialogueOpen(const std::string& identifier, Callback<void()> onComplete) {
  if (!CheckDailogue(identifier)) NotBuiltYet("the dialogues of the tutorial");
  onComplete();
  return false;
}

bool QuestSystemSO::CheckDailogue(const std::string& identifier) const {
  return std::ranges::find(dialogueList, identifier) != dialogueList.end();
}

// True only if the identifier is new; a second call with the same one changes nothing.
bool QuestSystemSO::AddDialogue(const std::string& identifier) {
  if (CheckDailogue(identifier)) return false;
  dialogueList.push_back(identifier);
  return true;
}

// True only if the identifier was in the list.
bool QuestSystemSO::RemoveDialogue(const std::string& identifier) {
  return std::erase(dialogueList, identifier) > 0;
}

}  // namespace Tandrel

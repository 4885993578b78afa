/*
 * Listens to one training level while enabled and rewrites the text when a change is reported.
 */
#include "shelf/cheats/LevelText.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoLong.h"
#include "game/save/UserInfoModel.h"

COMPONENT(LevelText)

namespace {

// Has to be the name that LevelButton adds to, or its taps would not show here.
constexpr const char* training = "Training1";

}  // namespace

void LevelText::OnEnable() {
  if (model) model->GetTraining(training)->SubscribeChangeAction({this, &LevelText::Show});
}

void LevelText::OnDisable() {
  // This callback is built anew, so it has to name the same object and method as the one in
  // OnEnable.
  if (model) model->GetTraining(training)->UnsubscribeChangeAction({this, &LevelText::Show});
}

void LevelText::Show(int64_t level, int64_t, std::string_view) {
  text->SetText("Level : " + std::to_string(level));
}

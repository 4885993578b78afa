#include "ui/kit/shortcuts/ShortcutModel.h"

#include "engine/core/Log.h"

void ShortcutModel::Move(ShortcutType, Callback<void()>) { NotBuiltYet("shortcuts"); }
void ShortcutModel::Move(ShortcutType, const std::string&, Callback<void()>) {
  NotBuiltYet("shortcuts");
}
void ShortcutModel::Move(const std::string&) { NotBuiltYet("shortcuts"); }

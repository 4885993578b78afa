#include "ui/kit/text/ScriptRead.h"

#include <algorithm>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "engine/text/Utf8.h"

COMPONENT(ScriptRead)

namespace {

// A tag is taken as a whole, or the player would see it being typed.
size_t TagLength(std::string_view text) {
  if (text.size() < 3 || text[0] != '<') return 0;
  const bool isTag = text[1] == '/' || (text[1] >= 'a' && text[1] <= 'z');
  const size_t end = text.find_first_of("<>", 1);
  return isTag && end != std::string_view::npos && text[end] == '>' ? end + 1 : 0;
}

}  // namespace

ScriptRead& ScriptRead::Set() {
  Stop();
  interval = 0.1;
  readScript.clear();
  script.clear();
  onComplete = nullptr;
  state = eState::Idle;
  isFast = false;
  text->SetText("");
  return *this;
}

ScriptRead& ScriptRead::SetInterval(double value) {
  interval = value;
  return *this;
}

ScriptRead& ScriptRead::SetComplete(Callback<void()> value) {
  onComplete = std::move(value);
  return *this;
}

ScriptRead& ScriptRead::SetFast(bool value) {
  isFast = value;
  return *this;
}

ScriptRead& ScriptRead::StartRead(const std::string& value) {
  if (state == eState::Idle) Begin(value);
  return *this;
}

ScriptRead& ScriptRead::AddRead(const std::string& value) {
  if (state != eState::Complete) return *this;
  readScript += "<br>";
  Begin(value);
  return *this;
}

ScriptRead& ScriptRead::Play() {
  Stop();
  state = eState::Read;
  Read(reading.Renew()).Forget();
  return *this;
}

void ScriptRead::Complete() {
  state = eState::Complete;
  onComplete();
}

void ScriptRead::Begin(const std::string& value) {
  script = value.substr(0, value.find_last_not_of(" \t\r\n") + 1);
  Play();
}

Task<> ScriptRead::Read(CancelSource cancel) {
  std::string_view rest = script;
  double due = Time::Real();
  do {
    if (isFast) {
      readScript += std::exchange(rest, {});
    } else {
      // From when the last letter was due, or what each frame comes late would add up. After a
      // pause it does not hurry.
      due = std::max(due, Time::Real() - interval) + interval;
      co_await DelayReal(due - Time::Real(), cancel);
      const std::string_view before = rest;
      while (const size_t tag = TagLength(rest)) rest.remove_prefix(tag);
      for (int letter = 0; letter < minRead && !rest.empty(); ++letter) TakeLetter(rest);
      readScript += before.substr(0, before.size() - rest.size());
    }
    Show(rest);
  } while (!rest.empty());
  Complete();
}

// What is to come takes its place already, so that no word moves while the player reads.
void ScriptRead::Show(std::string_view rest) {
  text->SetText(rest.empty() ? readScript : Format("{0}<unread>{1}</unread>", readScript, rest));
}

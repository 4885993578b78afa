#pragma once

#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"

class Text;

// Types a story onto a label, letter by letter, in real time.
//
//   read->Set().SetInterval(0.05f).SetComplete({this, &Popup_Opening::OnRead});
//   read->StartRead(StringUtil::GetString("opening_1"));
class ScriptRead : public Component {
 public:
  enum class eState { None = -1, Idle = 0, Read = 1, Complete = 2, End = 3 };

  // Letters at a time.
  int minRead = 1;
  Ref<Text> text;
  FIELDS(minRead, text)

  // Ready for a new text; the label is empty.
  ScriptRead& Set();
  // Seconds between two steps.
  ScriptRead& SetInterval(double value);
  ScriptRead& SetComplete(Callback<void()> value);
  // Shows all the rest with the next step.
  ScriptRead& SetFast(bool value);
  // Only after Set.
  ScriptRead& StartRead(const std::string& value);
  // Goes on below a text that has been read to its end.
  ScriptRead& AddRead(const std::string& value);
  // Reads the same once more, below.
  ScriptRead& Play();
  void Complete();
  // The label keeps what it shows.
  void Stop() { reading.Cancel(); }

  eState State() const { return state; }

 protected:
  void OnDisable() override { Stop(); }
  // Also when it reads where nobody sees it.
  void OnDestroy() override { Stop(); }

 private:
  void Begin(const std::string& value);
  Task<> Read(CancelSource cancel);
  void Show(std::string_view rest);

  double interval = 0.1;
  std::string script;
  // What can be seen of it, after all texts before.
  std::string readScript;
  bool isFast = false;
  eState state = eState::None;
  Callback<void()> onComplete;
  CancelSource reading;
};

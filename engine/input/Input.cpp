#include "engine/input/Input.h"

#include <algorithm>
#include <set>

#include "engine/core/Failure.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Screen.h"
#include "engine/input/Aim.h"
#include "engine/input/HitTest.h"
#include "engine/input/PointerListener.h"
#include "engine/ui/Canvas.h"

namespace {

// A pointer that moves no further than this, in canvas units, still taps.
constexpr float dragDistance = 16;

std::vector<InputEvent> pushed;
std::vector<Pointer> pointers;
std::set<Key> pressedKeys;
Vec2 wheelTurned;
Ref<TextListener> typing;
// What is being composed, and what was when typing ended: its listener has it, but the input method
// may still bring it.
std::string composing, leftComposing;

// What a pointer that is down has to do with the objects under it.
struct Press {
  int pointer;
  Vec2 origin;
  Vec2 last;
  // What was touched, where its click would go, and who follows its drag.
  Ref<SceneObject> touched;
  Ref<SceneObject> clicked;
  Ref<SceneObject> dragged;
  bool hasMoved = false;
};
std::vector<Press> presses;

template <class Tell>
void TellAll(const Ref<SceneObject>& object, Tell&& tell) {
  if (!object) return;
  // One of them may take another off.
  std::vector<Ref<PointerListener>> listeners;
  for (Component* component : object->Components())
    if (PointerListener* listener = HitTest::ListenerIn(*component)) listeners.push_back(listener);
  for (const auto& listener : listeners) {
    const auto* component = dynamic_cast<Component*>(listener.Get());
    if (component && component->IsActive())
      Guard([&] { tell(*listener); }, [&] { return TypeName(typeid(*component)); });
  }
}

template <class Test>
SceneObject* FindUpwards(SceneObject* object, Test&& test) {
  for (; object; object = object->Parent())
    for (Component* component : object->Components())
      if (PointerListener* listener = HitTest::ListenerIn(*component); listener && test(*listener))
        return object;
  return nullptr;
}

SceneObject* FindListener(SceneObject* object) {
  return FindUpwards(object, [](PointerListener&) { return true; });
}

Press* FindPress(int pointer) {
  const auto found = std::find_if(presses.begin(), presses.end(),
                                  [&](const Press& press) { return press.pointer == pointer; });
  return found == presses.end() ? nullptr : &*found;
}

Pointer& PointerOf(int id) {
  for (Pointer& pointer : pointers)
    if (pointer.id == id) return pointer;
  return pointers.emplace_back(Pointer{.id = id});
}

void EndPress(const InputEvent& event, bool mayClick) {
  Press* found = FindPress(event.pointer);
  if (!found) return;
  const Press press = *found;
  presses.erase(presses.begin() + (found - presses.data()));
  const PointerEvent told{
      .pointer = event.pointer, .position = event.position, .origin = press.origin};
  TellAll(press.dragged, [&](PointerListener& one) { one.OnDragEnd(told); });
  TellAll(press.clicked, [&](PointerListener& one) { one.OnRelease(told); });
  // Whatever has come in front of it, or taken it away, since the press keeps the click off.
  if (mayClick && !press.dragged && press.clicked &&
      FindListener(HitTest().At(event.position)) == press.clicked.Get())
    TellAll(press.clicked, [&](PointerListener& one) { one.OnClick(told); });
}

void BeginPress(const InputEvent& event) {
  EndPress(event, false);
  SceneObject* touched = HitTest().At(event.position);
  if (typing && (!touched || touched->Find<TextListener>() != typing))
    Input::SetTextListener(nullptr);
  if (!touched) return;
  const PointerEvent told{
      .pointer = event.pointer, .position = event.position, .origin = event.position};
  SceneObject* taker =
      FindUpwards(touched, [&](PointerListener& one) { return one.OnTouch(told); });
  if (taker) Aim::Follow();
  const bool isMeant = !taker && Aim::IsMeant(event.position);
  const Press press{.pointer = event.pointer,
                    .origin = event.position,
                    .last = event.position,
                    .touched = touched,
                    .clicked = isMeant ? FindListener(touched) : nullptr,
                    .dragged = nullptr};
  presses.push_back(press);
  if (press.clicked) Aim::Strike(*press.clicked);
  TellAll(press.clicked, [&](PointerListener& one) { one.OnPress(told); });
}

// The first step of a drag: whoever follows it takes the press from what lies below.
void BeginDrag(Press& press, const PointerEvent& told) {
  press.hasMoved = true;
  const Vec2 way = told.position - press.origin;
  press.dragged =
      FindUpwards(press.touched.Get(), [&](PointerListener& one) { return one.TakesDrag(way); });
  if (!press.dragged) return;
  const Ref<SceneObject> dragged = press.dragged, clicked = press.clicked;
  if (clicked != dragged) {
    press.clicked = nullptr;
    TellAll(clicked, [&](PointerListener& one) { one.OnRelease(told); });
  }
  TellAll(dragged, [&](PointerListener& one) { one.OnDragBegin(told); });
}

void Move(const InputEvent& event) {
  Press* press = FindPress(event.pointer);
  if (!press) return;
  const PointerEvent told{.pointer = event.pointer,
                          .position = event.position,
                          .origin = press->origin,
                          .delta = event.position - press->last};
  if (!press->hasMoved) {
    const float unit =
        std::min(Screen::Size().x / Canvas::leastSize.x, Screen::Size().y / Canvas::leastSize.y);
    if ((event.position - press->origin).Length() < dragDistance * unit) return;
    press->last = event.position;
    return BeginDrag(*press, told);
  }
  press->last = event.position;
  if (press->dragged && !press->clicked) Aim::Follow();
  TellAll(Ref<SceneObject>(press->dragged), [&](PointerListener& one) { one.OnDrag(told); });
}

void TurnWheel(const InputEvent& event) {
  wheelTurned += event.wheel;
  const PointerEvent told{.position = event.position, .wheel = event.wheel};
  if (FindUpwards(HitTest().At(event.position),
                  [&](PointerListener& one) { return one.OnWheel(told); }))
    Aim::Follow();
}

void Handle(const InputEvent& event) {
  switch (event.kind) {
    case InputKind::Press: {
      Pointer& pointer = PointerOf(event.pointer);
      pointer.position = event.position;
      pointer.isDown = pointer.wasPressed = true;
      return BeginPress(event);
    }
    case InputKind::Move:
      PointerOf(event.pointer).position = event.position;
      return Move(event);
    case InputKind::Release:
    case InputKind::Cancel: {
      Pointer& pointer = PointerOf(event.pointer);
      pointer.position = event.position;
      pointer.wasReleased |= pointer.isDown;
      pointer.isDown = false;
      return EndPress(event, event.kind == InputKind::Release);
    }
    case InputKind::Wheel:
      return TurnWheel(event);
    case InputKind::KeyDown:
      leftComposing.clear();
      // What the player types means nothing else.
      if (typing) return typing->OnKey(event.key);
      pressedKeys.insert(event.key);
      return;
    case InputKind::KeyUp:
      return;
    case InputKind::Composing:
      composing = event.text;
      if (!composing.empty()) leftComposing.clear();
      if (typing) typing->OnComposing(event.text);
      return;
    case InputKind::Text:
      composing.clear();
      if (std::exchange(leftComposing, "") == event.text) return;
      if (typing) typing->OnText(event.text);
      return;
  }
}

}  // namespace

void Input::Push(InputEvent event) { pushed.push_back(std::move(event)); }

void Input::PushTap(Vec2 position, int pointer) {
  Push({.kind = InputKind::Press, .pointer = pointer, .position = position});
  Push({.kind = InputKind::Release, .pointer = pointer, .position = position});
}

void Input::Run() {
  // A finger that left is gone; the mouse stays.
  std::erase_if(pointers,
                [](const Pointer& pointer) { return pointer.id != 0 && !pointer.isDown; });
  for (Pointer& pointer : pointers) pointer.wasPressed = pointer.wasReleased = false;
  pressedKeys.clear();
  wheelTurned = {};

  Aim::Look();
  const std::vector<InputEvent> events = std::exchange(pushed, {});
  for (const InputEvent& event : events)
    Guard([&] { Handle(event); }, [&] { return "input: " + EnumName(event.kind); });
}

const std::vector<Pointer>& Input::Pointers() { return pointers; }

Pointer Input::MainPointer() {
  for (const Pointer& pointer : pointers)
    if (pointer.id != 0) return pointer;
  return pointers.empty() ? Pointer() : pointers.front();
}

bool Input::IsOverCanvas(Vec2 position) {
  return HitTest().At(position, HitTest::Canvases::OnScreen) != nullptr;
}

Vec2 Input::Wheel() { return wheelTurned; }
bool Input::WasPressed(Key key) { return pressedKeys.contains(key); }

void Input::SetTextListener(Ref<TextListener> listener) {
  if (typing == listener) return;
  const Ref<TextListener> before = std::exchange(typing, std::move(listener));
  if (!composing.empty()) leftComposing = std::exchange(composing, "");
  if (before) before->OnTextEnd();
}

const Ref<TextListener>& Input::Typing() { return typing; }

void Input::Reset() {
  pushed.clear();
  pointers.clear();
  presses.clear();
  pressedKeys.clear();
  composing.clear();
  leftComposing.clear();
  typing = nullptr;
}

#include "ui/kit/toast/ToastMessage.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"
#include "game/fronts/ToastMessageConnector.h"
#include "ui/kit/toast/ToastMessageItem.h"

COMPONENT(ToastMessage)

namespace {

// In seconds.
constexpr float shownFor = 2;

}  // namespace

void ToastMessage::OnCreate() { ToastMessageConnector::controller = this; }

ToastMessage& ToastMessage::Set() {
  time = -delayTime;
  token.Renew();
  return Refresh();
}

ToastMessage& ToastMessage::Refresh() {
  itemQueue = {};
  itemLink.clear();
  for (const auto& item : items) itemQueue.push(&item->Set());
  return *this;
}

ToastMessage& ToastMessage::Message(const std::string& message) {
  for (const auto& item : itemLink)
    if (item->Message() == message) return item->Stand(shownFor), *this;
  if (std::ranges::find(messageQueue, message) == messageQueue.end())
    messageQueue.push_back(message);
  Execute();
  return *this;
}

void ToastMessage::Execute() {
  if (messageQueue.empty() || itemQueue.empty()) return;
  if (Time::Real() < time + delayTime) {
    ExecuteLater().Forget();
    return;
  }
  const Ref<ToastMessageItem> item = itemQueue.front();
  itemQueue.pop();
  item->ShowToast(messageQueue.front(), shownFor).SetComplete({this, [item](ToastMessage& self) {
                                                                 self.OnComplete(item);
                                                               }});
  messageQueue.pop_front();
  time = Time::Real();
  itemLink.push_back(item);
  int place = 0;
  for (const auto& one : itemLink | std::views::reverse) one->SetPos(place++);
}

Task<> ToastMessage::ExecuteLater() {
  co_await WaitUntil([this] { return time + delayTime < Time::Real(); }, token);
  Execute();
}

void ToastMessage::OnComplete(const Ref<ToastMessageItem>& item) {
  itemQueue.push(item);
  itemLink.remove(item);
  Execute();
}

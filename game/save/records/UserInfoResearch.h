#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"

// The level of a research and the step under way.
class UserInfoResearch : public IUserInfoData {
 public:
  using Changed = Event<int64_t, int64_t, std::string_view>;

  UserInfoResearch() = default;
  explicit UserInfoResearch(std::string identifier);

  const std::string& Identifier() const override { return identifier; }

  // Does not call the listener yet.
  void Subscribe(const Changed::Listener& listener) { onValueChanged += listener; }
  void UnSubscribe(const Changed::Listener& listener) { onValueChanged -= listener; }
  // Tells that a step is complete.
  void OnChange() { onValueChanged(0, 0, "Research Complete"); }

  void SetByJson(std::string_view json);
  std::string ToJson() const;

  std::string identifier;
  int64_t value = 0;  // the level
  int64_t targetValue = 0;
  // In UTC ticks. The step runs from the start to the update date.
  int64_t createDate = 0;
  int64_t updateStartDate = 0;
  int64_t updateDate = 0;
  Changed onValueChanged;
  SAVED(value, targetValue, createDate, (updateStartDate), updateDate, identifier)
};

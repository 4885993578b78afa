#pragma once

#include "engine/core/Event.h"
#include "framework/saved/IUserInfoData.h"

// A building of the town. Factories have nothing more to save.
class UserInfoBuilding : public IUserInfoData {
 public:
  UserInfoBuilding() = default;
  explicit UserInfoBuilding(std::string identifier, int64_t level = 0)
      : identifier(std::move(identifier)), value(level) {}

  const std::string& Identifier() const override { return identifier; }

  // An empty text sets the level to 0.
  virtual void SetByJson(std::string_view json);
  // The level alone.
  std::string ToJson() const { return std::to_string(value); }

  std::string identifier;
  int64_t value = 0;  // the level
  // In UTC ticks.
  int64_t createDate = 0;
  int64_t updateDate = 0;
  int position = 0;  // where it stands in the town
  SAVED(value, createDate, updateDate, position, identifier)
};

// A building that tells of its changes, itself and the reason.
template <class Self>
class UserInfoBuildingWithEvent : public UserInfoBuilding {
 public:
  using Changed = Event<Self&, std::string_view>;
  using UserInfoBuilding::UserInfoBuilding;

  // Calls every listener, not only the new one.
  void SubscribeChangeAction(const typename Changed::Listener& listener) {
    onValueChanged += listener;
    Raise("");
  }
  void UnsubscribeChangeAction(const typename Changed::Listener& listener) {
    onValueChanged -= listener;
  }

  Changed onValueChanged;

 protected:
  void Raise(std::string_view eventName) { onValueChanged(static_cast<Self&>(*this), eventName); }
};

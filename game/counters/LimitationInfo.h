#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "tables/layer/RowPtr.h"

class DB_DataContentOpen;
class RequirementItemSO;

ENUM(LimitationState, Open = 0, NotIncluded = 1, Wait = 2)

// The gate before one kind of content: it waits for a counter and opens once.
class LimitationInfo {
 public:
  using Changed = Event<LimitationInfo&>;

  explicit LimitationInfo(const std::string& name);

  // Of its row in DB_DataContentOpen.
  const std::string name;
  LimitationState state;
  Ref<RequirementItemSO> requirementItem;
  int64_t waitValue = 0;
  // Told once, when the gate opens.
  Changed OnStateChange;

  RowPtr<DB_DataContentOpen> Data() const;
  LimitationState GetDefaultState() const;
  LimitationState GetLimitationState(int64_t value) const;

  // With what the counter shows by now.
  void Refresh(int64_t value);
  void AddListener(const Changed::Listener& listener) { OnStateChange += listener; }
  void RemoveListener(const Changed::Listener& listener) { OnStateChange -= listener; }
};

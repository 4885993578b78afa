#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

[[noreturn]] void ThrowNoRecord(const std::type_info& type);

// A record of the player's state, shared by its list, the maps over it and the screens that show
// it, or none. Reading through none ends the callback that reads, with a line in the log.
template <class T>
class RecordPtr {
 public:
  RecordPtr() = default;
  RecordPtr(std::nullptr_t) {}
  RecordPtr(std::shared_ptr<T> record) : record(std::move(record)) {}
  template <class U>
  requires std::convertible_to<U*, T*> RecordPtr(const RecordPtr<U>& other)
      : record(other.Share()) {}

  explicit operator bool() const { return static_cast<bool>(record); }
  T& operator*() const {
    if (!record) ThrowNoRecord(typeid(T));
    return *record;
  }
  T* operator->() const { return &**this; }
  T* Get() const { return record.get(); }
  const std::shared_ptr<T>& Share() const { return record; }
  // The same record as another of its classes; none when it is no such one.
  template <class U>
  RecordPtr<U> As() const {
    return std::dynamic_pointer_cast<U>(record);
  }
  bool operator==(const RecordPtr&) const = default;

 private:
  std::shared_ptr<T> record;
};

template <class T, class... Args>
RecordPtr<T> MakeRecord(Args&&... args) {
  return std::make_shared<T>(std::forward<Args>(args)...);
}

// A new record that holds what the text says.
template <class T>
RecordPtr<T> MakeRecordByJson(std::string_view json) {
  auto record = MakeRecord<T>();
  record->SetByJson(json);
  return record;
}

template <class T>
using RecordList = std::vector<RecordPtr<T>>;

// The first of that identifier, or none.
template <class T>
RecordPtr<T> FindRecord(const RecordList<T>& list, std::string_view identifier) {
  const auto found = std::find_if(list.begin(), list.end(), [&](const RecordPtr<T>& record) {
    return record && record->Identifier() == identifier;
  });
  return found == list.end() ? nullptr : *found;
}

// The first of that identifier; a new one, made from the identifier, goes last.
template <class T>
RecordPtr<T> FindOrAddRecord(RecordList<T>& list, std::string_view identifier) {
  if (const auto found = FindRecord(list, identifier)) return found;
  return list.emplace_back(MakeRecord<T>(std::string(identifier)));
}

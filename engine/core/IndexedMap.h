#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

// An OrderedMap for many entries: finding one costs the same however many there are. Values stay
// where they are.
template <class Value>
class IndexedMap {
 public:
  using Entry = std::pair<const std::string, Value>;

  IndexedMap() = default;
  IndexedMap(IndexedMap&&) noexcept = default;
  IndexedMap& operator=(IndexedMap&&) noexcept = default;

  // Null when there is no such key.
  const Value* Find(std::string_view key) const {
    const auto found = index.find(key);
    return found == index.end() ? nullptr : &found->second->second;
  }
  Value* Find(std::string_view key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
  bool Contains(std::string_view key) const { return index.contains(key); }
  // A copy; a fresh value when there is no such key. For handles, which can be none.
  Value Get(std::string_view key) const {
    const Value* found = Find(key);
    return found ? *found : Value();
  }
  // A new key goes last, with a fresh value.
  Value& operator[](std::string_view key) {
    if (Value* found = Find(key)) return *found;
    Entry& entry = entries.emplace_back(std::string(key), Value());
    index.emplace(entry.first, &entry);
    return entry.second;
  }

  size_t size() const { return entries.size(); }
  bool empty() const { return entries.empty(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }

 private:
  std::deque<Entry> entries;
  std::unordered_map<std::string_view, Entry*> index;
};

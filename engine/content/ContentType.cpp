#include "engine/content/ContentType.h"

#include <algorithm>
#include <map>
#include <typeindex>
#include <unordered_map>

#include "engine/core/Log.h"

namespace {

// By the whole name, with the namespace.
std::map<std::string, ContentType, std::less<>>& Types() {
  static std::map<std::string, ContentType, std::less<>> types;
  return types;
}

// By the name alone; null where classes of two namespaces share it.
std::map<std::string, const ContentType*, std::less<>>& TypesByShortName() {
  static std::map<std::string, const ContentType*, std::less<>> types;
  return types;
}

std::unordered_map<std::type_index, const ContentType*>& TypesByClass() {
  static std::unordered_map<std::type_index, const ContentType*> types;
  return types;
}

}  // namespace

const ContentType* ContentType::Find(std::string_view name) {
  if (const auto known = TypesByShortName().find(name); known != TypesByShortName().end())
    return known->second;
  const auto found = Types().find(name);
  return found == Types().end() ? nullptr : &found->second;
}

const ContentType* ContentType::Of(const Object& object) {
  // By address, as comparing classes means comparing their names.
  static std::unordered_map<const std::type_info*, const ContentType*> known;
  const auto [entry, isNew] = known.try_emplace(&typeid(object));
  if (isNew)
    if (const auto found = TypesByClass().find(typeid(object)); found != TypesByClass().end())
      entry->second = found->second;
  return entry->second;
}

std::optional<FieldSlot> ContentType::FindField(Object& object, std::string_view wanted) const {
  char* start = reinterpret_cast<char*>(&object);
  if (places.empty())
    for (const FieldSlot& slot : fields(object))
      places.push_back({slot.name, static_cast<char*>(slot.field) - start, slot.kind});
  const auto found =
      std::ranges::find_if(places, [&](const FieldPlace& place) { return place.name == wanted; });
  if (found == places.end()) return std::nullopt;
  return FieldSlot{found->name, start + found->offset, found->kind};
}

NamedMethod ContentType::FindMethod(const SceneObject& object, std::string_view name) {
  for (const SceneObject* above = &object; above; above = above->Parent())
    for (Component* component : above->Components())
      if (const ContentType* type = Of(*component))
        if (const NamedMethod method = type->method(*component, name)) return method;
  return nullptr;
}

void ContentType::Add(std::string_view name, const std::type_info& type, ContentType content) {
  const auto end = name.rfind(':');
  const std::string_view shortName = end == name.npos ? name : name.substr(end + 1);
  content.name = shortName;
  content.type = &type;
  const auto [place, isNew] = Types().emplace(name, std::move(content));
  if (!isNew) Log::Error("two classes are known to content as " + std::string(name));
  const auto [known, isFirst] = TypesByShortName().emplace(shortName, &place->second);
  if (!isFirst) known->second = nullptr;
  TypesByClass()[type] = &place->second;
}

#include "engine/content/ContentType.h"

#include <map>
#include <typeindex>
#include <unordered_map>

#include "engine/core/Log.h"

namespace {

std::map<std::string, ContentType, std::less<>>& Types() {
  static std::map<std::string, ContentType, std::less<>> types;
  return types;
}

std::unordered_map<std::type_index, const ContentType*>& TypesByClass() {
  static std::unordered_map<std::type_index, const ContentType*> types;
  return types;
}

}  // namespace

const ContentType* ContentType::Find(std::string_view name) {
  const auto found = Types().find(name);
  return found == Types().end() ? nullptr : &found->second;
}

const ContentType* ContentType::Of(const Object& object) {
  const auto found = TypesByClass().find(typeid(object));
  return found == TypesByClass().end() ? nullptr : found->second;
}

NamedMethod ContentType::FindMethod(const SceneObject& object, std::string_view name) {
  for (const SceneObject* above = &object; above; above = above->Parent())
    for (Component* component : above->Components())
      if (const ContentType* type = Of(*component))
        if (const NamedMethod method = type->method(*component, name)) return method;
  return nullptr;
}

void ContentType::Add(std::string_view name, const std::type_info& type, ContentType content) {
  if (const auto end = name.rfind(':'); end != std::string_view::npos) name.remove_prefix(end + 1);
  content.name = name;
  const auto [place, isNew] = Types().emplace(name, std::move(content));
  if (!isNew) Log::Error("two classes are known to content as " + std::string(name));
  TypesByClass()[type] = &place->second;
}

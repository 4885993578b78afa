#pragma once

#include <any>
#include <map>
#include <stdexcept>
#include <string>

#include "engine/core/Failure.h"
#include "engine/core/Fields.h"

namespace Tandrel {

// An object's FIELDS as values by name, and back.
class ObjectExtensions {
 public:
  using Dictionary = std::map<std::string, std::any>;

  template <HasFields T>
  static Dictionary AsDictionary(const T& source) {
    Dictionary values;
    VisitFields(source, [&](const char* name, const auto& field) { values[name] = field; });
    return values;
  }

  // Throws for a name that is no field of T, and for a value of another type than the field's.
  template <HasFields T>
  static T ToObject(const Dictionary& values) {
    T object;
    size_t known = 0;
    VisitFields(object, [&]<class Field>(const char* name, Field& field) {
      const auto found = values.find(name);
      if (found == values.end()) return;
      ++known;
      const Field* value = std::any_cast<Field>(&found->second);
      if (!value) Fail<T>(name, "holds another type");
      field = *value;
    });
    if (known != values.size())
      for (const auto& [name, value] : values)
        if (!HasField(object, name)) Fail<T>(name, "is no field");
    return object;
  }

 private:
  template <class T>
  static bool HasField(const T& object, const std::string& wanted) {
    bool has = false;
    VisitFields(object, [&](const char* name, const auto&) { has = has || wanted == name; });
    return has;
  }
  template <class T>
  [[noreturn]] static void Fail(const std::string& name, const char* what) {
    throw std::invalid_argument(TypeName(typeid(T)) + ": " + name + " " + what);
  }
};

}  // namespace Tandrel

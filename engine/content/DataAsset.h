#pragma once

#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Maybe.h"
#include "engine/core/Object.h"
#include "engine/core/Ref.h"

// Configured data that scenes share: assets/data/**/<name>.xml, whose root element is the class.
// Each is loaded once, by its name, and stays for the rest of the run. A file may hold more of
// them, each with all that the file says and what it says itself on top:
//
//   <CharacterSpineSO skeletonDataAsset="wolf" hasShadow="true">
//     <Variant name="Wolf_Fire" skin="fire"/>
//   </CharacterSpineSO>
class DataAsset : public Object {
 public:
  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }

  // Empty, with an error in the log, when there is no such asset or it is of another class.
  template <class T>
  static Ref<T> Load(std::string_view name) {
    DataAsset* asset = LoadAny(name);
    T* typed = dynamic_cast<T*>(asset);
    if (asset && !typed) TellWrongClass(name, typeid(T));
    return typed;
  }
  static bool Exists(std::string_view name);
  // The class that its file names; empty when there is no such asset.
  static std::string_view ClassOf(std::string_view name);
  // Every asset of that class in memory, also those that code made.
  template <class T>
  static std::vector<Ref<T>> FindLoaded() {
    std::vector<Ref<T>> found;
    for (DataAsset* asset : Loaded())
      if (T* typed = dynamic_cast<T*>(asset); typed && !typed->IsGone()) found.push_back(typed);
    return found;
  }

 protected:
  DataAsset();
  ~DataAsset() override;
  // When all its fields are filled.
  virtual void OnLoad() {}
  // Tells what is wrong with the asset, at its element of that name and number if it is one's.
  void Fault(const std::string& what, const char* element = nullptr, size_t number = 0) const;

 private:
  friend class Assets;
  // Makes and fills what is written under that name; null, which is then told, when it is nothing.
  static DataAsset* Build(const std::string& name);
  static DataAsset* LoadAny(std::string_view name);
  // Builds it anew, whoever has it already, and drops that again.
  static void Check(const std::string& name);
  // A file's own asset and its variants.
  static std::vector<std::string> NamesIn(std::string_view fileName);
  static std::vector<DataAsset*>& Loaded();
  static void TellWrongClass(std::string_view name, const std::type_info& wanted);
  static void Forget();

  std::string name;
};

// In templates and other assets, an asset is its name.
template <class T>
requires std::derived_from<T, DataAsset>
bool FromText(std::string_view text, Ref<T>& asset) {
  asset = text.empty() ? nullptr : DataAsset::Load<T>(text);
  return text.empty() || asset;
}

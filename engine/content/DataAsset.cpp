#include "engine/content/DataAsset.h"

#include <algorithm>
#include <map>

#include "engine/content/ContentFile.h"
#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"

namespace {

// Those that came from files, by name.
std::map<std::string, Ref<DataAsset>, std::less<>> named;

// Where an asset is written.
struct Source {
  const ContentFile* file = nullptr;
  // None for the file's own.
  pugi::xml_node variant;
};

// Which files have each variant; looked up when an asset has no file of its own. Files that are
// defined meanwhile are found by their count.
struct Variants {
  size_t fileCount = 0;
  std::map<std::string, std::string, std::less<>> files;
};
Variants variants;

pugi::xml_node FindVariant(const ContentFile& file, std::string_view name) {
  return file.Root().find_child([&](pugi::xml_node node) {
    return node.name() == std::string_view(ContentFile::variant) &&
           node.attribute("name").value() == name;
  });
}

Source FindSource(std::string_view name) {
  if (const ContentFile* file = ContentFile::Find("data", name)) return {file, {}};
  const auto files = ContentFile::Names("data");
  if (files.size() != variants.fileCount) {
    variants = {files.size(), {}};
    for (const auto& fileName : files)
      if (const ContentFile* file = ContentFile::Find("data", fileName))
        for (const auto node : file->Root().children(ContentFile::variant)) {
          const std::string name = node.attribute("name").value();
          if (!variants.files.emplace(name, fileName).second || ContentFile::Exists("data", name))
            file->Fault(node, "another asset is called \"" + name + "\" too");
        }
  }
  const auto found = variants.files.find(name);
  if (found == variants.files.end()) return {};
  const ContentFile* file = ContentFile::Find("data", found->second);
  return {file, FindVariant(*file, name)};
}

}  // namespace

DataAsset::DataAsset() { Loaded().push_back(this); }
DataAsset::~DataAsset() { std::erase(Loaded(), this); }

std::vector<DataAsset*>& DataAsset::Loaded() {
  static std::vector<DataAsset*> loaded;
  return loaded;
}

bool DataAsset::Exists(std::string_view name) {
  const auto known = named.find(name);
  return (known != named.end() && known->second) || ContentFile::Exists("data", name) ||
         FindSource(name).file;
}

std::string_view DataAsset::ClassOf(std::string_view name) {
  const ContentFile* file = FindSource(name).file;
  return file ? file->Root().name() : "";
}

DataAsset* DataAsset::Build(const std::string& name) {
  const auto [file, variant] = FindSource(name);
  if (!file) {
    Log::Error("there is no data asset \"" + name + "\"");
    return nullptr;
  }
  const auto root = file->Root();
  const ContentType* type = ContentType::Find(root.name());
  if (!type || !type->make) {
    file->Fault(root,
                std::string("no data asset class is called ") + root.name() + ", or several are");
    return nullptr;
  }
  DataAsset* asset = type->make();
  asset->name = name;
  // Known before it is filled, so that two assets may name each other.
  named[name] = asset;
  const auto slots = type->fields(*asset);
  file->Fill(root, slots, type->name);
  if (variant) file->Fill(variant, slots, type->name);
  // What variants have in common need not be whole.
  if (variant || !root.child(ContentFile::variant))
    file->TellMissing(variant ? variant : root, slots, type->name);
  try {
    asset->OnLoad();
  } catch (const std::exception& error) {
    asset->Fault(error.what());
  }
  return asset;
}

DataAsset* DataAsset::LoadAny(std::string_view name) {
  const auto known = named.find(name);
  return known != named.end() && known->second ? known->second.Get() : Build(std::string(name));
}

void DataAsset::Check(const std::string& name) {
  const Ref<DataAsset> used = named[name];
  if (DataAsset* asset = Build(name)) Retire(asset);
  named[name] = used;
}

std::vector<std::string> DataAsset::NamesIn(std::string_view fileName) {
  std::vector<std::string> names{std::string(fileName)};
  if (const ContentFile* file = ContentFile::Find("data", fileName))
    for (const auto node : file->Root().children(ContentFile::variant))
      names.push_back(node.attribute("name").value());
  return names;
}

void DataAsset::Fault(const std::string& what, const char* element, size_t number) const {
  const auto [file, variant] = name.empty() ? Source() : FindSource(name);
  if (!file) return Log::Error("data asset \"" + name + "\": " + what);
  if (!element) return file->Fault(variant ? variant : file->Root(), what);
  for (const auto owner : {file->Root(), variant})
    for (const auto node : owner.children(element))
      if (!number--) return file->Fault(node, what);
  file->Fault(file->Root(), what);
}

void DataAsset::TellWrongClass(std::string_view name, const std::type_info& wanted) {
  Log::Error("data asset \"" + std::string(name) + "\" is no " + TypeName(wanted));
}

void DataAsset::Forget() {
  for (const auto& [name, asset] : named) Retire(asset.Get());
  named.clear();
  variants = {};
}

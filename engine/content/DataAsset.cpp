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

}  // namespace

DataAsset::DataAsset() { Loaded().push_back(this); }
DataAsset::~DataAsset() { std::erase(Loaded(), this); }

std::vector<DataAsset*>& DataAsset::Loaded() {
  static std::vector<DataAsset*> loaded;
  return loaded;
}

bool DataAsset::Exists(std::string_view name) { return ContentFile::Exists("data", name); }

DataAsset* DataAsset::LoadAny(std::string_view name) {
  if (const auto known = named.find(name); known != named.end() && known->second)
    return known->second.Get();
  const ContentFile* file = ContentFile::Find("data", name);
  if (!file) {
    Log::Error("there is no data asset \"" + std::string(name) + "\"");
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
  named[std::string(name)] = asset;
  file->Fill(root, type->fields(*asset), type->name);
  Guard([&] { asset->OnLoad(); }, [&] { return "data asset " + asset->name; });
  return asset;
}

void DataAsset::TellWrongClass(std::string_view name, const std::type_info& wanted) {
  Log::Error("data asset \"" + std::string(name) + "\" is no " + TypeName(wanted));
}

void DataAsset::Forget() {
  for (const auto& [name, asset] : named) Retire(asset.Get());
  named.clear();
}

#include "engine/content/Assets.h"

#include <exception>

#include "engine/content/Checked.h"
#include "engine/content/ContentType.h"
#include "engine/content/DataAsset.h"
#include "engine/content/TemplateBuilder.h"
#include "engine/ui/Box.h"

namespace {

struct Kind {
  const char* folder;
  void (*check)(std::string_view name);
  void (*forget)();
};
std::vector<Kind>& Kinds() {
  static std::vector<Kind> kinds;
  return kinds;
}

}  // namespace

bool Assets::AddKind(const char* folder, void (*check)(std::string_view), void (*forget)()) {
  Kinds().push_back({folder, check, forget});
  return true;
}

std::vector<std::string> Assets::Check() {
  std::vector<std::string> faults;
  ContentFile::faults = &faults;
  const auto build = [](const char* folder, auto&& visit) {
    for (const auto& name : ContentFile::Names(folder))
      if (const ContentFile* file = ContentFile::Find(folder, name)) {
        try {
          visit(*file);
        } catch (const std::exception& failure) {
          file->Fault(file->Root(), failure.what());
        }
      }
  };
  const auto check = [](const ContentFile& file, pugi::xml_node node, SceneObject* parent) {
    SceneObject& made = TemplateBuilder(file).Build(node, parent);
    for (const Ref<Checked>& one : made.FindAllBelow<Checked>()) one->Check();
    made.DestroyNow();
  };
  // Most templates are screens, whose outermost object has a box from the canvas that it stands on.
  SceneObject& stand = SceneObject::Create("stand");
  Box::Of(stand);
  build("templates", [&](const ContentFile& file) { check(file, file.Root(), &stand); });
  stand.DestroyNow();
  build("scenes", [&](const ContentFile& file) {
    for (const auto node : file.Root().children())
      if (node.type() == pugi::node_element) check(file, node, nullptr);
  });
  for (const auto& fileName : ContentFile::Names("data"))
    for (const auto& name : DataAsset::NamesIn(fileName)) DataAsset::Check(name);
  for (const Kind& kind : Kinds())
    for (const auto& name : ContentFile::Names(kind.folder)) kind.check(name);
  ContentFile::faults = nullptr;
  Object::Sweep();
  return faults;
}

std::vector<std::string> Assets::NamesOf(std::string_view dataClass) {
  std::vector<std::string> names;
  for (const auto& fileName : ContentFile::Names("data")) {
    const ContentFile* file = ContentFile::Find("data", fileName);
    if (!file || file->Root().name() != dataClass) continue;
    const auto found = DataAsset::NamesIn(fileName);
    names.insert(names.end(), found.begin() + (found.size() > 1 ? 1 : 0), found.end());
  }
  return names;
}

void Assets::Define(std::string_view folder, std::string_view name, std::string_view xml) {
  ContentFile::Define(folder, name, xml);
}

void Assets::Reset() {
  for (const Kind& kind : Kinds()) kind.forget();
  DataAsset::Forget();
  ContentFile::Reset();
}

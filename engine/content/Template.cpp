#include "engine/content/Template.h"

#include <stdexcept>

#include "engine/content/TemplateBuilder.h"
#include "engine/core/Scenes.h"

namespace {

std::function<void()> OpenScene(const std::string& name) {
  const ContentFile* file = ContentFile::Find("scenes", name);
  if (!file) throw std::runtime_error("there is no such scene");
  return [file] {
    TemplateBuilder builder(*file);
    std::vector<SceneObject*> objects;
    for (const auto node : file->Root().children())
      if (node.type() == pugi::node_element) objects.push_back(&builder.Build(node, nullptr));
    for (SceneObject* object : objects) TemplateBuilder::Awaken(*object);
  };
}

const bool isSceneOpener = (Scenes::opener = OpenScene, true);

}  // namespace

std::vector<std::string> Template::Names() { return ContentFile::Names("templates"); }
bool Template::Exists() const { return ContentFile::Exists("templates", name); }

SceneObject& Template::Build(SceneObject* parent) const {
  const ContentFile* file = ContentFile::Find("templates", name);
  if (!file) throw std::runtime_error("there is no template \"" + name + "\"");
  return TemplateBuilder(*file).Build(file->Root(), parent);
}

SceneObject& Template::Make(SceneObject* parent) const {
  SceneObject& object = Build(parent);
  TemplateBuilder::Awaken(object);
  return object;
}

SceneObject& Template::MakeInactive(SceneObject* parent) const {
  SceneObject& object = Build(parent);
  object.SetActive(false);
  TemplateBuilder::Awaken(object);
  return object;
}

bool FromText(std::string_view text, Template& value) {
  value = Template(std::string(text));
  return text.empty() || value.Exists();
}

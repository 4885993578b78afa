/*
 * Creates the object for a service that no scene has brought, from a template if there is one and
 * otherwise from scratch.
 */
#include "framework/base/Singleton.h"

#include <stdexcept>
#include <string>

#include "engine/content/Template.h"
#include "engine/core/Failure.h"

void MakeService(const std::type_info& type, void (*addTo)(SceneObject& object)) {
  const std::string name = TypeName(type);
  if (Scenes::IsQuitting()) throw std::logic_error(name + " was asked for while quitting");
  // Keeps what follows the last colon, so "Orvik::Shop" gives "Shop". Without a colon, npos + 1
  // wraps to 0 and the whole name stays.
  const Template own(name.substr(name.rfind(':') + 1));
  if (own.Exists())
    own.Make();
  else
    addTo(SceneObject::Create(own.Name()));
}

#pragma once

#include <string>
#include <vector>

class Canvas;
class DrawTarget;
class Drawable;
class Painter;
class SceneObject;

// Draws the frame: the field as the cameras see it, then the screen canvases over it.
class Renderer {
 public:
  // From back to front. A name that is not among them lies on the first. May be called before main,
  // so that every test has them too. Returns those before.
  static std::vector<std::string> SetSortingLayers(std::vector<std::string> names);

  static void Draw(DrawTarget& target);
  // Paints what the scene will show, so that its first frame need not.
  static void Prepare();

  // The canvases as they are drawn: those on the field, then those on the screen.
  static std::vector<Canvas*> BackToFront();

  // An object with all below it, in tree order, for whoever shows a whole tree: in the space of the
  // object's parent.
  static void DrawTree(SceneObject& object, Painter& painter);
  // The same in the object's own space, for the component on it that draws all the others.
  static void DrawContent(SceneObject& object, Painter& painter, const Drawable* except = nullptr);
  // What stands below an object, as the field shows it, in canvas units from that object.
  static void DrawStage(SceneObject& top, Painter& painter);

  // Canvas units in a world unit.
  static constexpr float unitsPerWorldUnit = 100;
};

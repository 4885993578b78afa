#pragma once

#include <string>
#include <vector>

class Driver;
class SceneObject;

// Where it stands on its canvas: "Popup_Mail/frame/title".
std::string PathOf(const SceneObject& object);

// Reads what is on the screen as a player would, and tells of each text that he cannot: one smaller
// than 28 units, one that sticks out of its place or of the screen, one that is cut, and two that
// lie over each other. Each once, with where it stands.
std::vector<std::string> FindUnreadable();

// What moves is read when it rests: only what stays unreadable for a moment.
std::vector<std::string> FindUnreadable(Driver& game);

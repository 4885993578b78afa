#pragma once

#include <optional>
#include <string>
#include <string_view>

// The app's private folder, which is there already: the one that VELDAN_STORAGE names, else one
// among the user's data. Throws, with a sentence for the player, where this machine gives him none:
// anywhere else, the next start would not find his progress.
std::string StorageFolder();

// Makes the folder this program's own until it ends. False while another game has it: two that save
// to the same files would undo each other's progress.
bool ClaimStorage();

// The whole file; none if there is no such file. One that is there and cannot be read throws a
// std::runtime_error, lest it be taken for a new player's and written over.
std::optional<std::string> ReadFile(const std::string& path);

// Puts the content in the place of the file's old one, whole or not at all, even if the device dies
// meanwhile. A failure is logged and gives false. The old one gets the name `before`, if there is
// one given: who dies between the two renames leaves that file and no other.
bool ReplaceFile(const std::string& path, std::string_view content, const std::string& before = {});

// What a damaged file is called from now on: a name that no file has yet.
std::string NameAside(const std::string& path);

// Whether a name names a file of a folder and nothing outside of it.
bool IsPlainFileName(std::string_view name);

#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>

#include "engine/core/Log.h"

// Where the game's content lies: the folder that VELDAN_ASSETS names, else "assets" beside the
// program or above it.
const std::string& AssetFolder();

// The paths of a folder's files with one of these endings (".png"), also of those further down, by
// their names without the ending. Of two with one name the same one counts on every machine, and
// the other is told.
using FilePaths = std::map<std::string, std::string, std::less<>>;
FilePaths ListFiles(const std::string& folder, std::initializer_list<std::string_view> endings,
                    const std::function<void(std::string)>& tell = &Log::Error);

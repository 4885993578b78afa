/*
 * Walks the source folders and fails for each quoted include that leads from a lower floor to a
 * higher one. A folder's floor is its index in the table below. Includes from the same floor or a
 * lower one pass, and so do those that begin with no listed folder.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>

#include "engine/core/AssetFolder.h"

namespace {

namespace fs = std::filesystem;

// As in ARCHITECTURE.md. Those that share a line may know each other.
const std::vector<std::vector<std::string>> floors = {
    {"engine"},     {"framework"}, {"server"},
    {"tables"},     {"game"},      {"battle", "characters", "progression", "liveops"},
    {"town"},       {"ui/kit"},    {"ui/hud"},
    {"ui/screens"}, {"startup"},   {"shelf"}};

std::vector<std::string> IncludesOf(const fs::path& source) {
  constexpr std::string_view start = "#include \"";
  std::vector<std::string> includes;
  std::ifstream lines(source);
  // Only lines with the quoted form at their very start count; angle brackets are passed over.
  for (std::string line; std::getline(lines, line);)
    if (line.starts_with(start))
      includes.push_back(line.substr(start.size(), line.rfind('"') - start.size()));
  return includes;
}

}  // namespace

TEST(Rooms, IncludeNothingThatIsBuiltOnThem) {
  std::map<std::string, size_t> floorOf;
  // The added slash keeps a folder from matching a longer name: "game/" does not match
  // "games/a.h".
  for (size_t floor = 0; floor < floors.size(); ++floor)
    for (const std::string& room : floors[floor]) floorOf[room + "/"] = floor;
  const auto find = [&](const std::string& file) {
    return std::ranges::find_if(floorOf,
                                [&](const auto& room) { return file.starts_with(room.first); });
  };
  const fs::path house = fs::path(AssetFolder()) / "..";
  for (const auto& [room, floor] : floorOf)
    for (const auto& entry : fs::recursive_directory_iterator(house / room)) {
      if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
      const std::string source = fs::relative(entry.path(), house);
      for (const std::string& include : IncludesOf(entry.path())) {
        const auto included = find(include);
        // An include of "game/x.h" from engine compares 4 with 0 and fails; the other way round, 0
        // with 4 passes.
        if (included != floorOf.end() && included->second > floor)
          ADD_FAILURE() << source << " includes " << include << ", but " << included->first
                        << " is built on " << room << ". ARCHITECTURE.md tells how to do without.";
      }
    }
}

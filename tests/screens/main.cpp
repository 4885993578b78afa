// Lays each screen on a sheet, in all languages from left to right and on three devices from top to
// bottom, and tells what cannot be read there: tools/take-sheets.
//
//   screens FOLDER            all of them, FOLDER/Mail.png and so on
//   screens FOLDER Mail Hub   these
//   screens                   tells their names
//   screens --openings Mail   how long a player waits for it, or for each, when he opens it for the
//                             first time: the longest frame on the main thread, at most 8 ms
//
// VELDAN_STORAGE names the player.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <set>
#include <string>
#include <vector>

#include "engine/draw/Screen.h"
#include "engine/driver/Driver.h"
#include "engine/system/Device.h"
#include "tests/screens/Openings.h"
#include "tests/screens/Reading.h"
#include "tests/screens/Screens.h"

namespace {

constexpr SystemLanguage languages[] = {
    SystemLanguage::Korean,     SystemLanguage::English, SystemLanguage::ChineseTraditional,
    SystemLanguage::Portuguese, SystemLanguage::Spanish, SystemLanguage::Japanese};
// From a tablet to the tallest phone.
constexpr Vec2 devices[] = {{540, 720}, {432, 768}, {396, 924}};
constexpr int gap = 12;

class Sheet {
 public:
  Sheet() {
    for (const Vec2 device : devices) {
      width = std::max(width, (static_cast<int>(device.x) + gap) * int(std::size(languages)));
      height += static_cast<int>(device.y) + gap;
    }
    pixels.resize(static_cast<size_t>(width) * height, 0xff808080);
  }

  void Put(const Texture& picture, size_t column, size_t row) {
    size_t top = 0;
    for (size_t above = 0; above < row; ++above) top += static_cast<size_t>(devices[above].y) + gap;
    const size_t left = column * (picture.Width() + gap);
    for (int y = 0; y < picture.Height(); ++y)
      std::copy_n(picture.Pixels().begin() + static_cast<ptrdiff_t>(y) * picture.Width(),
                  picture.Width(),
                  pixels.begin() + static_cast<ptrdiff_t>((top + y) * width + left));
  }

  void Save(const std::string& path) {
    if (!Texture(width, height, std::move(pixels)).SavePng(path))
      throw std::runtime_error("cannot write " + path);
  }

 private:
  int width = 0;
  int height = 0;
  std::vector<uint32_t> pixels;
};

// Rows of one list have the same fault.
std::string WithoutNumbers(std::string text) {
  std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
  return text;
}

void Take(const ScreenVisit& visit, const std::string& folder) {
  Sheet sheet;
  std::set<std::string> told;
  const std::filesystem::path player = std::getenv("VELDAN_STORAGE");
  const std::filesystem::path before = player.string() + ".before";
  std::filesystem::copy(player, before, std::filesystem::copy_options::recursive);
  for (size_t column = 0; column < std::size(languages); ++column) {
    // What one language has spent, the next one shows again.
    std::filesystem::remove_all(player);
    std::filesystem::copy(before, player, std::filesystem::copy_options::recursive);
    Device::Pretend device;
    device.language = languages[column];
    Driver game("FieldTest", devices[0]);
    visit.Open(game);
    for (size_t row = 0; row < std::size(devices); ++row) {
      game.Resize(devices[row]);
      // The tallest keeps room for its notch and its foot.
      const Vec2 size = devices[row];
      if (row + 1 == std::size(devices)) Screen::Resize(size, {0, 24, size.x, size.y - 54});
      game.Run(0.3);
      sheet.Put(*game.Picture(), column, row);
      for (const std::string& fault : FindUnreadable(game))
        if (told.insert(WithoutNumbers(fault)).second)
          std::printf("%s, %s, %g x %g: %s\n", visit.name,
                      std::string(EnumName(device.language)).c_str(), devices[row].x,
                      devices[row].y, fault.c_str());
    }
  }
  std::filesystem::remove_all(before);
  sheet.Save(folder + "/" + visit.name + ".png");
}

void Time(const ScreenVisit& visit) {
  constexpr int tries = 3;
  const Openings::Wait wait = Openings::Measure(visit, tries);
  std::printf("%-16s %5.1f ms: game %5.1f, picture %5.1f\n", visit.name, wait.Sum(), wait.game,
              wait.picture);
}

}  // namespace

int main(int count, char** arguments) {
  const std::vector<std::string> names(arguments + std::min(count, 2), arguments + count);
  const bool isTimed = count > 1 && std::string_view(arguments[1]) == "--openings";
  bool isDone = true;
  for (const ScreenVisit& visit : AllScreens()) {
    if (count < 2) std::puts(visit.name);
    if (count < 2 || (!names.empty() && std::ranges::find(names, visit.name) == names.end()))
      continue;
    try {
      isTimed ? Time(visit) : Take(visit, arguments[1]);
    } catch (const std::exception& failure) {
      std::fprintf(stderr, "%s: %s\n", visit.name, failure.what());
      isDone = false;
    }
  }
  return isDone ? 0 : 1;
}

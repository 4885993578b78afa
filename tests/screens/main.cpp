// Lays each screen on a sheet, in all languages from left to right and on three devices from top to
// bottom, and tells what cannot be read there: tools/take-sheets.
#include <algorithm>
#include <cstdio>
#include <exception>
#include <set>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/draw/Screen.h"
#include "engine/driver/Driver.h"
#include "engine/system/Device.h"
#include "engine/system/Storage.h"
#include "tests/screens/Openings.h"
#include "tests/screens/Reading.h"
#include "tests/screens/Screens.h"
#include "tools/SpareDevice.h"
#include "tools/Tool.h"

namespace {

constexpr const char* uses =
    R"(screens FOLDER            lays all screens on sheets, FOLDER/Mail.png and so on
screens FOLDER Mail Hub   these
screens                   tells their names
screens --openings Mail   how long a player waits for it, or for each, when he opens it for the
                          first time: the longest frame on the main thread, at most 8 ms
They show a copy of the player, who is in the folder that VELDAN_STORAGE names.
)";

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
  for (size_t column = 0; column < std::size(languages); ++column) {
    // What one language has spent, the next one shows again.
    const SpareDevice spare(StorageFolder());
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
  sheet.Save(folder + "/" + visit.name + ".png");
}

void Time(const ScreenVisit& visit) {
  constexpr int tries = 3;
  const Openings::Wait wait = Openings::Measure(visit, tries);
  std::printf("%-16s %5.1f ms: game %5.1f, picture %5.1f\n", visit.name, wait.Sum(), wait.game,
              wait.picture);
}

int Run(Words words) {
  if (words.empty()) {
    for (const ScreenVisit& visit : AllScreens()) std::puts(visit.name);
    return 0;
  }
  const bool isTimed = words[0] == "--openings";
  const Words names = words.subspan(1);
  const auto isKnown = [](const std::string& name) {
    return std::ranges::find(AllScreens(), name, &ScreenVisit::name) != AllScreens().end();
  };
  if ((!isTimed && words[0].starts_with("-")) || !std::ranges::all_of(names, isKnown))
    throw WrongUse();
  bool isDone = true;
  for (const ScreenVisit& visit : AllScreens()) {
    if (!names.empty() && std::ranges::find(names, visit.name) == names.end()) continue;
    try {
      isTimed ? Time(visit) : Take(visit, words[0]);
    } catch (const std::exception& failure) {
      std::fprintf(stderr, "%s: %s\n", visit.name, failure.what());
      isDone = false;
    }
  }
  return isDone ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) { return RunTool(count, arguments, uses, Run); }

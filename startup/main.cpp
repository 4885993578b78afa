#include <cstdio>
#include <exception>
#include <string_view>

#include "engine/driver/Driver.h"
#include "engine/driver/GameWindow.h"

namespace {

constexpr const char* firstScene = "SmallScene";

constexpr const char* usage =
    "veldan                         plays the game\n"
    "veldan --offscreen \"SCRIPT\"    plays it without a window; the steps of a script are\n"
    "                               run SECONDS; tap NAME; type TEXT; back; load SCENE;\n"
    "                               picture FILE.png\n";

}  // namespace

int main(int count, char** arguments) {
  try {
    if (count == 1) {
      GameWindow("Veldan").Play(firstScene);
    } else if (count == 3 && std::string_view(arguments[1]) == "--offscreen") {
      Driver(firstScene).Play(arguments[2]);
    } else {
      std::fputs(usage, stderr);
      return 2;
    }
    return 0;
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

// The tests keep their saves and settings in a folder of their own.
int main(int count, char** arguments) {
  std::string folder = (std::filesystem::temp_directory_path() / "veldan-tests-XXXXXX").string();
  if (!mkdtemp(folder.data())) return 1;
  setenv("VELDAN_STORAGE", folder.c_str(), 1);
  testing::InitGoogleTest(&count, arguments);
  const int result = RUN_ALL_TESTS();
  std::filesystem::remove_all(folder);
  return result;
}

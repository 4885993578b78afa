#pragma once

#include <cstddef>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class ZipError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

struct ZipFile {
  // With the folders it lies in: "tables/Stage.json".
  std::string name;
  std::string content;
};

// What an honest archive stays below.
struct ZipLimits {
  size_t files = 10'000;
  // Of all files together, unpacked.
  size_t bytes = 256 << 20;
};

// The files of a zip archive, in its order, all or none: throws a ZipError for one that is damaged,
// encrypted or too large, or that has a name which leads out of the archive's own folder.
std::vector<ZipFile> ReadZip(std::string_view archive, const ZipLimits& limits = {});
std::vector<ZipFile> ReadZipFile(const std::string& path, const ZipLimits& limits = {});

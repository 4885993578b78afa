/*
 * Unpacks a zip archive held in memory into names and contents, through libzip. Open makes an
 * archive of the bytes, then ReadZip goes through its entries, and StaysInside judges each file's
 * name before Unpack reads the content. A failure throws, so the files gathered until then are
 * dropped and the caller gets none.
 */
#include "engine/system/Zip.h"

#include <zip.h>

#include <algorithm>
#include <memory>

#include "engine/core/TextValue.h"
#include "engine/system/Storage.h"

namespace {

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using PackedFile = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

Archive Open(std::string_view bytes) {
  // The library would take it for an archive without files.
  if (bytes.empty()) throw ZipError("no zip archive: nothing at all");
  zip_error_t error;
  zip_error_init(&error);
  // The 0 leaves the bytes with the caller: they are not copied and must outlive the archive.
  zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
  zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
  // Copied before zip_error_fini, which frees the words.
  const std::string words = archive ? "" : zip_error_strerror(&error);
  // Opening takes the source over only when it succeeds.
  if (!archive) zip_source_free(source);
  zip_error_fini(&error);
  if (!archive) throw ZipError("no zip archive: " + words);
  return {archive, &zip_discard};
}

// Each part between slashes must be a plain name: "tables/Stage.json" passes, "tables/../x" does
// not.
bool StaysInside(std::string_view name) {
  const auto folders = SplitList(name, '/');
  return !name.empty() && std::all_of(folders.begin(), folders.end(), IsPlainFileName);
}

std::string Unpack(zip_t* archive, zip_uint64_t index, const std::string& name, size_t most) {
  const PackedFile file(zip_fopen_index(archive, index, 0), &zip_fclose);
  if (!file) throw ZipError(name + ": " + zip_strerror(archive));
  std::string content;
  char block[1 << 16];
  // The size that the archive states is nothing to rely on.
  while (true) {
    const zip_int64_t count = zip_fread(file.get(), block, sizeof(block));
    if (count < 0) throw ZipError(name + ": " + zip_file_strerror(file.get()));
    if (count == 0) return content;
    // Checked before the block is added: with 100,000 allowed, a first block of 65,536 fits and a
    // second full one throws.
    if (content.size() + count > most) throw ZipError("an archive that unpacks to too much");
    content.append(block, count);
  }
}

}  // namespace

std::vector<ZipFile> ReadZip(std::string_view bytes, const ZipLimits& limits) {
  const Archive archive = Open(bytes);
  const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
  // Folders count here too, though they are skipped below.
  if (static_cast<size_t>(count) > limits.files) throw ZipError("an archive of too many files");
  std::vector<ZipFile> files;
  size_t left = limits.bytes;
  for (zip_int64_t i = 0; i < count; ++i) {
    const char* found = zip_get_name(archive.get(), i, 0);
    // A name that cannot be had becomes empty, which StaysInside refuses.
    const std::string name = found ? found : "";
    // Folders have no content.
    if (name.ends_with('/')) continue;
    if (!StaysInside(name)) throw ZipError("an archive with a file named \"" + name + "\"");
    files.push_back({name, Unpack(archive.get(), i, name, left)});
    // Cannot wrap below 0, as Unpack throws before a content outgrows what is left.
    left -= files.back().content.size();
  }
  return files;
}

// A file that is there but cannot be read throws ReadFile's std::runtime_error, not a ZipError.
std::vector<ZipFile> ReadZipFile(const std::string& path, const ZipLimits& limits) {
  const auto archive = ReadFile(path);
  if (!archive) throw ZipError("no such archive: " + path);
  return ReadZip(*archive, limits);
}

/*
 * Packs files into a zip archive in memory, so that tests need no archives on disk.
 */
#pragma once

#include <gtest/gtest.h>
#include <zip.h>

#include "engine/system/Zip.h"

inline std::string PackZip(const std::vector<ZipFile>& files) {
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  /* Closing the archive gives up its hold on the buffer; this second one keeps the bytes readable
     until they are copied out. */
  zip_source_keep(target);
  zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
  for (const auto& [name, content] : files) {
    zip_source_t* source = zip_source_buffer(archive, content.data(), content.size(), 0);
    EXPECT_GE(zip_file_add(archive, name.c_str(), source, 0), 0) << name;
  }
  EXPECT_EQ(zip_close(archive), 0);
  zip_source_open(target);
  /* Room for 1 MiB; a larger archive would be cut off. */
  std::string bytes(1 << 20, '\0');
  bytes.resize(zip_source_read(target, bytes.data(), bytes.size()));
  zip_source_close(target);
  zip_source_free(target);
  return bytes;
}

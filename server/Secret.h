#pragma once

#include <string>
#include <string_view>

// What nobody can guess, and how it is kept so that nobody can read it.

// So many random bytes as text that may stand anywhere: letters, digits, "-" and "_".
std::string MakeSecret(size_t bytes = 32);
// A secret as the database keeps it.
std::string DigestOf(std::string_view secret);
// A password as the database keeps it. Slow, so that nobody tries millions: 50 ms.
std::string HashPassword(std::string_view password, std::string_view salt);
// Takes as long for equal texts as for others.
bool IsSameSecret(std::string_view a, std::string_view b);
// Proves that whoever wrote the text knows the key.
std::string Sign(std::string_view text, std::string_view key);

// Base64 with "-" and "_", without the "=" at the end.
std::string ToUrlText(std::string_view bytes);
// Empty for a text that is none.
std::string FromUrlText(std::string text);

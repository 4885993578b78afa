#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

// A class's name as it is written in the code.
std::string TypeName(const std::type_info& type);
// The function that holds this address, or an empty text.
std::string FunctionAt(const void* address);

// Logs the exception being handled, as what went wrong at the named place. Call it in a catch
// block. Flows that end by being cancelled say nothing.
void ReportFailure(std::string_view where);

// Runs one callback of many: its failure is its own and stops nothing else. `where` is asked for a
// name only when something went wrong.
template <class Function, class Where>
void Guard(Function&& function, Where&& where) {
  try {
    function();
  } catch (...) {
    ReportFailure(where());
  }
}

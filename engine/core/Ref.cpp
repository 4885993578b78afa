/*
 * Builds the error for a call through an empty handle, naming the type and, if found, the calling
 * function.
 */
#include "engine/core/Ref.h"

#include "engine/core/Failure.h"

void ThrowEmptyRef(const std::type_info& type) {
  std::string text = "a call through an empty handle to " + TypeName(type);
  const std::string caller = FunctionAt(__builtin_return_address(0));
  if (!caller.empty()) text += " in " + caller;
  throw EmptyRef(text);
}

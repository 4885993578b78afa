/*
 * Raises the error for reading through an empty RecordPtr, naming the record's type.
 */
#include "framework/saved/RecordPtr.h"

#include <stdexcept>

#include "engine/core/Failure.h"

void ThrowNoRecord(const std::type_info& type) {
  throw std::logic_error("there is no " + TypeName(type) + " record");
}

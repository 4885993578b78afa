/*
 * Turns the text of a table cell into a big number, one item with its count, or a list of such
 * items. The three Get methods hand a parser to Read, which fetches the field's text, runs the
 * parser and puts file, line, row and field in front of its complaint.
 */
#include "tables/layer/CodedReaders.h"

#include <stdexcept>

#include "engine/core/TextValue.h"
#include "engine/system/Format.h"
#include "framework/text/VeldanUtil.h"

namespace Tandrel {

ItemBind ItemBind::SetByString(std::string_view text) {
  const auto pieces = VeldanUtil::GetSplit(text, ':');
  if (pieces.size() < 2)
    throw std::out_of_range("\"" + std::string(text) + "\" has no count after a colon");
  ItemBind item{std::string(Trim(pieces[0]))};
  if (!FromText(pieces[1], item.count))
    throw std::invalid_argument("\"" + pieces[1] + "\" is no count");
  return item;
}

std::string ItemBind::ToString() const { return Format("{0} : {1}", identifier, count); }

namespace {

// Says where the text stands that could not be read.
template <class Value>
Value Read(const CodedField& field, Value (*read)(std::string_view text)) {
  // Fetching the text stands inside the try as well, so a row without the matching Str field is
  // reported with its place too. Both exceptions that SetByString throws, out_of_range and
  // invalid_argument, are logic errors and leave here as invalid_argument.
  try {
    return read(field.Text());
  } catch (const std::logic_error& error) {
    throw std::invalid_argument(field.row.GetTable().Place(field.row, field.name) + ": " +
                                error.what());
  }
}

}  // namespace

BigInteger BigNumber::Get(const CodedField& field) {
  return Read<BigInteger>(field, [](std::string_view text) {
    if (auto number = BigInteger::Parse(text)) return *std::move(number);
    throw std::invalid_argument("\"" + std::string(text) + "\" is no whole number");
  });
}

ItemBind ItemBundle::Get(const CodedField& field) { return Read(field, &ItemBind::SetByString); }

std::vector<ItemBind> ItemBundleList::Get(const CodedField& field) {
  return Read<std::vector<ItemBind>>(field, [](std::string_view text) {
    std::vector<ItemBind> items;
    for (const auto& piece : VeldanUtil::GetSplit(text, ','))
      items.push_back(ItemBind::SetByString(piece));
    return items;
  });
}

}  // namespace Tandrel

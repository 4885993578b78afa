/*
 * Works out items, item lists and big integers from the text of coded fields, anew at each read.
 * Text that does not parse throws invalid_argument or out_of_range; both are logic errors, which
 * Table::Check catches and lists as faults.
 */
#include "tables/CodedReaders.h"

#include <stdexcept>

#include "engine/system/Format.h"
#include "framework/VeldanUtil.h"

namespace Tandrel {

// "Gold:100" gives the identifier "Gold" and the count 100.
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

BigInteger BigNumber::Get(const CodedField& field) {
  const auto number = BigInteger::Parse(field.Text());
  if (!number)
    throw std::invalid_argument(field.row.GetTable().Place(field.row, field.name) + ": \"" +
                                field.Text() + "\" is no whole number");
  return *number;
}

ItemBind ItemBundle::Get(const CodedField& field) { return ItemBind::SetByString(field.Text()); }

// One piece that does not parse throws, so the caller gets the whole list or nothing.
std::vector<ItemBind> ItemBundleList::Get(const CodedField& field) {
  std::vector<ItemBind> items;
  for (const auto& piece : VeldanUtil::GetSplit(field.Text(), ','))
    items.push_back(ItemBind::SetByString(piece));
  return items;
}

}  // namespace Tandrel

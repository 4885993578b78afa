/*
 * Reads table files into rows when they are first asked for, and keeps the links between tables up
 * to date. A lookup calls Load while a table is Unloaded or Unlinked; Fill then parses the text,
 * appends the rows, reads their cells and only after that resolves links by name, which can load
 * other tables in turn. Unload keeps the old rows alive and marks the loaded tables that lead to
 * them as Unlinked, so that their next lookup links them afresh. Learn has to come first, since
 * rows and fields come from the row class it is given.
 */
#include "tables/layer/Table.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "engine/core/AssetFolder.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/system/Storage.h"
#include "tables/layer/Csv.h"
#include "tables/layer/TableKind.h"

namespace {

// Rows of earlier loads: whoever holds one keeps it until the run ends.
PerRun<std::vector<std::unique_ptr<TableRow>>> outdated;

}  // namespace

// --- Rows ---

bool TableRow::LinksTo(const TableRow& other, std::string_view fieldName) const {
  const auto& fields = table->Fields();
  return std::any_of(fields.begin(), fields.end(), [&](const Table::Field& field) {
    return (fieldName.empty() || fieldName == field.name) && field.kind->linksTo &&
           field.kind->linksTo(field.Locate(*this), other);
  });
}

const void* TableRow::Find(std::string_view fieldName, const std::type_info& type) const {
  const Table::Field* field = table->FindField(fieldName);
  if (field && field->kind->type == type) return field->Locate(*this);
  const std::string place = table->Name() + "." + std::string(fieldName);
  if (!field) throw std::invalid_argument("there is no field " + place);
  throw std::invalid_argument(place + " holds no " + TypeName(type) + " but a " +
                              TypeName(field->kind->type));
}

// --- Tables ---

Table& Table::Named(std::string_view name, ContentId id) {
  // Map entries never move, so the references that Row::Meta keeps stay valid while more tables
  // are made. The id counts only the first time a name is asked for.
  static std::map<std::string, Table, std::less<>> tables;
  const auto found = tables.find(name);
  return found == tables.end() ? tables.try_emplace(std::string(name), name, id).first->second
                               : found->second;
}

void Table::Learn(const RowClass& itsRowClass) {
  rowClass = itsRowClass;
  fields.clear();
  coded.clear();
  // The field initializers of the sample row see this pointer and enter their fields here. It is
  // null again before other rows are made, or each of them would add the same fields once more.
  learning = this;
  sample = rowClass.make();
  learning = nullptr;
}

const Table::Field* Table::FindField(std::string_view fieldName) const {
  const auto found = std::find_if(fields.begin(), fields.end(),
                                  [&](const Field& field) { return field.name == fieldName; });
  return found == fields.end() ? nullptr : &*found;
}

TableRow* Table::Find(std::string_view rowName) const {
  // A table that is Loading counts as ready. When two tables link to each other, the second finds
  // the rows of the first here instead of starting its load again.
  if (state < State::Loading) Load();
  const auto found = byName.find(rowName);
  return found == byName.end() ? nullptr : found->second;
}

TableRow* Table::Find(ContentId rowId) const {
  for (TableRow* row : Rows())
    if (row->Id() == rowId) return row;
  return nullptr;
}

TableRow& Table::Need(std::string_view rowName) const {
  if (TableRow* row = Find(rowName)) return *row;
  throw std::out_of_range(name + " has no row " + std::string(rowName));
}

TableRow& Table::At(int position) const {
  const auto& all = Rows();
  if (position < 0 || position >= static_cast<int>(all.size()))
    throw std::out_of_range(name + " has no row " + std::to_string(position) + ", only " +
                            std::to_string(all.size()));
  return *all[position];
}

TableRow& Table::AddRow(std::string rowName) {
  // Loads the file first: a row added to an unloaded table would otherwise stand before the file's
  // rows.
  Rows();
  ++generation;
  return Append(std::move(rowName), 0);
}

TableRow& Table::AddRow(TableRow& owner, std::string rowName) {
  TableRow& row = AddRow(std::move(rowName));
  for (const Field& field : fields)
    if (field.kind->linksTo && &field.kind->target() == owner.table) {
      field.kind->read(owner.rowName, field.Locate(row));
      field.kind->link(field.Locate(row), row);
    }
  // The owner's list of its rows has no column.
  for (const Field& field : owner.table->fields)
    if (field.kind->link && !field.kind->read && &field.kind->target() == this)
      field.kind->link(field.Locate(owner), owner);
  return row;
}

TableRow& Table::Append(std::string rowName, int line) {
  TableRow& row = *owned.emplace_back(rowClass.make());
  row.rowName = std::move(rowName);
  row.table = this;
  row.position = static_cast<int>(rows.size());
  row.line = line;
  rows.push_back(&row);
  // The key is a view into the row's own name, which stays put because each row has its own
  // allocation. Of two rows with one name emplace keeps the first, and a row without a name is
  // left out.
  if (!row.rowName.empty()) byName.emplace(row.rowName, &row);
  return row;
}

void Table::Unload() {
  rows.clear();
  byName.clear();
  faults.clear();
  tornLines.clear();
  std::move(owned.begin(), owned.end(), std::back_inserter(*outdated));
  owned.clear();
  // Set before UnlinkOthers, which passes over tables that are not Loaded; so tables that link in
  // a circle do not send it round forever.
  state = State::Unloaded;
  UnlinkOthers();
  ++generation;
}

void Table::UnlinkOthers() {
  // If A links to B and B to C, unloading C makes B Unlinked and then A. Asking A for a row
  // resolves its links, which asks B, which in turn links itself to the new rows of C.
  for (Table* other : Tables::All()) {
    if (other->state != State::Loaded || !other->LinksTo(*this)) continue;
    other->state = State::Unlinked;
    // Whoever comes to its rows by a link does not ask the table for them.
    other->UnlinkOthers();
  }
}

bool Table::IsTorn(const TableRow& row) const {
  return std::find(tornLines.begin(), tornLines.end(), row.Line()) != tornLines.end();
}

std::string Table::Place(const TableRow& row, std::string_view field) const {
  const std::string owner = row.RowName().empty() ? "" : row.RowName() + ".";
  return name + ".csv:" + std::to_string(row.Line()) + ": " + owner + std::string(field);
}

void Table::Fault(std::string text) {
  Log::Error(text);
  faults.push_back(std::move(text));
}

void Table::LoadFile() {
  if (!sample) return;  // a test's own table, while no test has rows of it
  // The rows are still good and only their links are stale, so the file is not read again.
  if (state == State::Unlinked) {
    state = State::Loading;
    LinkRows();
    state = State::Loaded;
    return;
  }
  const std::string path = AssetFolder() + "/tables/" + name + ".csv";
  const auto content = ReadFile(path);
  if (!content) {
    // Counts as loaded, though empty, so that the file is not looked for again at each lookup.
    state = State::Loaded;
    Fault("there is no table file " + path);
    return;
  }
  Fill(*content, true);
}

void Table::Sort(std::vector<const TableRow*>& rows,
                 const std::function<bool(const TableRow&, const TableRow&)>& isBefore) {
  std::ranges::stable_sort(rows,
                           [&](const TableRow* a, const TableRow* b) { return isBefore(*a, *b); });
}

void Table::Define(std::string_view csv) {
  Unload();
  Fill(csv, false);
}

void Table::Fill(std::string_view csv, bool isWhole) {
  // Rows that others link to can be found from here on, though their own links come last.
  state = State::Loading;
  const std::vector<CsvRecord> records = ReadCsv(csv);
  const std::vector<std::string> header =
      records.empty() ? std::vector<std::string>() : records.front().cells;
  if (header.empty() || header.front() != "name")
    Fault(name + ".csv:1: the first column is no name");
  // A number that is cut off is still a number.
  if (isWhole && !records.empty() && !csv.ends_with('\n'))
    Fault(name + ".csv:" + std::to_string(records.back().line) +
          ": the line has no end, as if the file were cut off");
  std::vector<const Field*> columns;
  for (const std::string& title : header) {
    if (std::count(header.begin(), header.end(), title) > 1)
      Fault(name + ".csv:1: there are two columns " + title);
    columns.push_back(FindField(title));
    if (title != "name" && (!columns.back() || !columns.back()->kind->read))
      Fault(name + ".csv:1: " + title + " is no field of the table");
  }
  for (const Field& field : fields)
    if (isWhole && field.kind->read &&
        std::find(columns.begin(), columns.end(), &field) == columns.end())
      Fault(name + ".csv:1: there is no column " + field.name);

  for (size_t i = 1; i < records.size(); ++i) {
    const CsvRecord& record = records[i];
    const std::string& given = record.cells.front();
    TableRow& row = Append(std::string(Trim(given)), record.line);
    if (record.isTorn) {
      Fault(Place(row, "name") +
            ": a quote opens in this line and does not close where a cell ends");
      tornLines.push_back(record.line);
      // The row stays in the table, but none of its cells is read into a field.
      continue;
    }
    if (row.RowName() != given)
      Fault(Place(row, "name") + ": there is a blank before or behind it");
    if (record.cells.size() != header.size())
      Fault(Place(row, "name") + ": the row has " + std::to_string(record.cells.size()) +
            " cells, not " + std::to_string(header.size()));
    for (size_t column = 1; column < std::min(record.cells.size(), header.size()); ++column) {
      const Field* field = columns[column];
      if (field && field->kind->read &&
          !field->kind->read(record.cells[column], field->Locate(row)))
        Fault(Place(row, field->name) + " does not take \"" + record.cells[column] + "\"");
    }
  }
  LinkRows();
  state = State::Loaded;
  // Other tables may hold links to the rows that these replace, or have looked for rows of their
  // own among these before these had their links. Some of them may be rows that these own.
  bool isLinked = false;
  // Say B links to A, A has a list of the rows of B that it owns, and B is read first. B's links
  // load A, whose lists stay empty since B's rows are not linked yet. B is still Loading, so A
  // passes over it here; when B gets here itself, it links A again and the lists fill.
  for (Table* other : Tables::All()) {
    if (other == this || !other->IsRead() || !other->LinksTo(*this)) continue;
    other->LinkRows();
    other->state = State::Loaded;
    isLinked = true;
  }
  // Lists of owned rows are built from the links of the rows they own, which the loop has just
  // renewed.
  if (isLinked) LinkRows();
  TellBadLinks();
}

bool Table::LinksTo(const Table& other) const {
  // Goes by link and not by linksTo, so that a table that only owns rows of the other counts too.
  return std::any_of(fields.begin(), fields.end(), [&](const Field& field) {
    return field.kind->link && &field.kind->target() == &other;
  });
}

void Table::LinkRows() {
  for (const Field& field : fields) {
    if (!field.kind->link) continue;
    // Each link function starts its value afresh, so the same rows can be linked any number of
    // times.
    for (const TableRow* row : rows) field.kind->link(field.Locate(*row), *row);
  }
}

void Table::TellBadLinks() const {
  for (const Field& field : fields) {
    // Names and sprites that are no links have a check but are passed over here. What is found
    // goes to the log, not to the faults.
    if (!field.kind->link || !field.kind->check) continue;
    for (const TableRow* row : rows)
      field.kind->check(field.Locate(*row), [&](const std::string& fault) {
        if (!fault.empty()) Log::Error(Place(*row, field.name) + ": " + fault);
      });
  }
}

/*
 * Reads tables from CSV text, keeps their rows and connects rows across tables. A table registers
 * itself when constructed and stays Unloaded until Rows or Find first needs it; LoadFile then
 * passes the text to Fill, which appends the rows, parses their cells and links them last. Linking
 * can load further tables that link back, and the Loading state lets those find the rows already
 * appended. Faults in the content are logged and collected, while a wrong field name, type or
 * position asked for by code throws.
 */
#include "tables/Table.h"

#include <fstream>
#include <sstream>
#include <stdexcept>

#include "engine/core/AssetFolder.h"
#include "engine/core/Failure.h"
#include "engine/core/Log.h"
#include "tables/Csv.h"
#include "tables/Tables.h"

void ThrowNoRow(const std::type_info& type) {
  throw std::out_of_range("a read of a row that " + TypeName(type) + " does not have");
}

ContentId ContentId::Of(std::string_view name) {
  // FNV-1a, from two starting points: the same on every machine and for good.
  const auto hash = [&](uint64_t value) {
    // The cast keeps bytes above 127 from being sign-extended, which would change the hash where
    // char is signed.
    for (const char letter : name) {
      value ^= static_cast<unsigned char>(letter);
      value *= 0x100000001b3;
    }
    return value;
  };
  // The second starting point is the first with its 32-bit halves swapped.
  return {hash(0xcbf29ce484222325), hash(0x84222325cbf29ce4)};
}

// --- Rows ---

bool TableRow::LinksTo(const TableRow& other) const {
  // Rows are compared by address, so a row from before a reload is not equal to the one that
  // replaced it.
  std::vector<const TableRow*> linked;
  for (const Table::Field& field : table->Fields())
    if (field.kind->linked) field.kind->linked(field.locate(const_cast<TableRow&>(*this)), linked);
  return std::find(linked.begin(), linked.end(), &other) != linked.end();
}

const void* TableRow::Find(std::string_view fieldName, const std::type_info& type) const {
  const std::string place = table->Name() + "." + std::string(fieldName);
  const Table::Field* field = table->FindField(fieldName);
  if (!field) throw std::invalid_argument("there is no field " + place);
  // Get casts the pointer unchecked, so the type must match exactly. It is the stored type that
  // counts: a TextKey or NameOf field answers to std::string.
  if (field->kind->type != type)
    throw std::invalid_argument(place + " holds no " + TypeName(type) + " but a " +
                                TypeName(field->kind->type));
  return field->locate(const_cast<TableRow&>(*this));
}

// --- Tables ---

Table::Table(const char* name, ContentId id, std::unique_ptr<TableRow> (*make)(),
             void (*check)(TableCheck&))
    : name(name), id(id), make(make), check(check) {
  // The registry sorts by name, so the name has to be set before this call.
  Tables::Add(this);
}

// The pointer leads into `fields` and holds only until another field is added.
const Table::Field* Table::FindField(std::string_view fieldName) const {
  const auto found = std::find_if(fields.begin(), fields.end(),
                                  [&](const Field& field) { return field.name == fieldName; });
  return found == fields.end() ? nullptr : &*found;
}

// Returns true so that FIELD can register through the initializer of a static member.
bool Table::AddField(Field field) {
  fields.push_back(field);
  return true;
}

bool Table::AddCoded(const char* field, void (*read)(const TableRow& row)) {
  coded.emplace_back(field, read);
  return true;
}

TableRow* Table::Find(std::string_view rowName) const {
  // Only Unloaded triggers a load. A table that is still Loading is searched as it stands, which
  // keeps tables that link to each other from loading in endless recursion.
  if (state == State::Unloaded) Load();
  const auto found = byName.find(rowName);
  return found == byName.end() ? nullptr : found->second;
}

// Ids are not stored but hashed from each row's name during the scan, so the cost grows with the
// table.
TableRow* Table::Find(ContentId rowId) const {
  for (TableRow* row : Rows())
    if (row->Id() == rowId) return row;
  return nullptr;
}

TableRow& Table::At(int position) const {
  const auto& all = Rows();
  if (position < 0 || position >= static_cast<int>(all.size()))
    throw std::out_of_range(name + " has no row " + std::to_string(position) + ", only " +
                            std::to_string(all.size()));
  return *all[position];
}

TableRow& Table::AddRow(std::string rowName) {
  // Loads the file first; otherwise the new row would take position 0 and a later load would
  // append the file's rows behind it.
  Rows();
  return Append(std::move(rowName), 0);
}

TableRow& Table::Append(std::string rowName, int line) {
  // `owned` never shrinks, and each row has its own allocation, so row addresses survive both
  // growth and Unload.
  TableRow& row = *owned.emplace_back(make());
  row.rowName = std::move(rowName);
  row.table = this;
  row.position = static_cast<int>(rows.size());
  row.line = line;
  rows.push_back(&row);
  // The key is a view of the row's own name, which therefore must not change afterwards. emplace
  // leaves an existing entry alone, so the first of several equal names is the one found.
  if (!row.rowName.empty()) byName.emplace(row.rowName, &row);
  ++generation;
  return row;
}

const TableRow& Table::Sample() const {
  // Made once and never listed. It has no table pointer, so access by field name does not work on
  // it.
  if (!sample) sample = make();
  return *sample;
}

void Table::Unload() {
  // Only the lists are emptied. The rows stay in `owned`, and links from other tables keep
  // pointing at them until this table is filled again.
  rows.clear();
  byName.clear();
  faults.clear();
  state = State::Unloaded;
  ++generation;
}

std::string Table::Place(const TableRow& row, std::string_view field) const {
  return name + ".csv:" + std::to_string(row.Line()) + ": " + row.RowName() + "." +
         std::string(field);
}

void Table::Fault(std::string text) {
  Log::Error(text);
  faults.push_back(std::move(text));
}

void Table::LoadFile() {
  const std::string path = AssetFolder() + "/tables/" + name + ".csv";
  std::ifstream file(path, std::ios::binary);
  if (!file) {
    // Counts as loaded even without a file, so that later reads see an empty table instead of
    // trying and logging again.
    state = State::Loaded;
    Fault("there is no table file " + path);
    return;
  }
  std::ostringstream content;
  content << file.rdbuf();
  Fill(std::move(content).str());
}

void Table::Define(std::string_view csv) {
  // Without this the new rows would be appended to the old ones.
  Unload();
  Fill(csv);
}

void Table::Fill(std::string_view csv) {
  // Rows that others link to can be found from here on, though their own links come last.
  state = State::Loading;
  const std::vector<CsvRecord> records = ReadCsv(csv);
  const std::vector<std::string> header =
      records.empty() ? std::vector<std::string>() : records.front().cells;
  if (header.empty() || header.front() != "name")
    Fault(name + ".csv:1: the first column is no name");
  // Runs parallel to the header, with null for a title that is no field, so a cell's index also
  // finds its field.
  std::vector<const Field*> columns;
  for (const std::string& title : header) {
    columns.push_back(FindField(title));
    if (title != "name" && (!columns.back() || !columns.back()->kind->read))
      Fault(name + ".csv:1: " + title + " is no field of the table");
  }
  // Fields without `read`, such as Owned, are filled by linking and need no column.
  for (const Field& field : fields)
    if (field.kind->read && std::find(columns.begin(), columns.end(), &field) == columns.end())
      Fault(name + ".csv:1: there is no column " + field.name);

  for (size_t i = 1; i < records.size(); ++i) {
    const CsvRecord& record = records[i];
    TableRow& row = Append(record.cells.front(), record.line);
    if (record.cells.size() != header.size())
      Fault(Place(row, "name") + ": the row has " + std::to_string(record.cells.size()) +
            " cells, not " + std::to_string(header.size()));
    // Starts at 1 because cell 0 is the row's name. With 4 cells under 5 titles, cells 1 to 3 are
    // still read and the last field keeps its default.
    for (size_t column = 1; column < std::min(record.cells.size(), header.size()); ++column) {
      const Field* field = columns[column];
      if (field && field->kind->read &&
          !field->kind->read(record.cells[column], field->locate(row)))
        Fault(Place(row, field->name) + " does not take \"" + record.cells[column] + "\"");
    }
  }
  // Comes after all rows are appended, since a row may link to one further down in the same table.
  LinkRows();
  state = State::Loaded;
  // Tables that were read before may link to the rows that these replace.
  for (Table* other : Tables::All())
    if (other != this && other->state == State::Loaded && other->LinksTo(*this)) other->LinkRows();
}

// Asks for `link` as well as the target: a NameOf field has a target too, but holds only text and
// no pointers to renew.
bool Table::LinksTo(const Table& other) const {
  return std::any_of(fields.begin(), fields.end(), [&](const Field& field) {
    return field.kind->link && &field.kind->target() == &other;
  });
}

void Table::LinkRows() {
  for (const Field& field : fields) {
    if (!field.kind->link) continue;
    // A failed link does not stop the others: a Link stays null, and a Links field keeps the rows
    // that were found.
    for (size_t i = 0; i < rows.size(); ++i)
      if (!field.kind->link(field.locate(*rows[i]), *rows[i]))
        Fault(Place(*rows[i], field.name) + " names a row that " + field.kind->target().Name() +
              " does not have");
  }
}

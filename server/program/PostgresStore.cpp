#include "server/program/PostgresStore.h"

#include <libpq-fe.h>

namespace {

constexpr int mostTries = 5;

// Nothing has been done, and trying again helps: another transaction was in the way.
class InTheWay : public DatabaseError {
 public:
  using DatabaseError::DatabaseError;
};

struct ResultCloser {
  void operator()(PGresult* result) const { PQclear(result); }
};
using Result = std::unique_ptr<PGresult, ResultCloser>;

}  // namespace

class PostgresStore::Connection : public Database {
 public:
  explicit Connection(const std::string& address) : connection(PQconnectdb(address.c_str())) {
    if (!IsOpen()) {
      PQfinish(connection);
      // Its own words would repeat the address, and with it the password.
      throw DatabaseError("the database cannot be reached");
    }
    // "... exists already, skipping" is no news.
    PQsetNoticeProcessor(
        connection, [](void*, const char*) {}, nullptr);
  }
  ~Connection() override { PQfinish(connection); }
  Connection(const Connection&) = delete;

  bool IsOpen() const { return PQstatus(connection) == CONNECTION_OK; }

  SqlRows Run(std::string_view statement, std::initializer_list<SqlValue> values = {}) override {
    std::vector<const char*> texts;
    for (const SqlValue& value : values) texts.push_back(value.text.c_str());
    const Result result(PQexecParams(connection, std::string(statement).c_str(),
                                     static_cast<int>(texts.size()), nullptr, texts.data(), nullptr,
                                     nullptr, 0));
    const ExecStatusType status = PQresultStatus(result.get());
    if (status != PGRES_TUPLES_OK && status != PGRES_COMMAND_OK) Fail(result.get());
    SqlRows rows;
    for (int row = 0; row < PQntuples(result.get()); ++row) {
      std::vector<std::string> cells;
      for (int column = 0; column < PQnfields(result.get()); ++column)
        cells.emplace_back(PQgetvalue(result.get(), row, column),
                           PQgetlength(result.get(), row, column));
      rows.emplace_back(std::move(cells));
    }
    return rows;
  }

 private:
  // Without the details, which hold players' values.
  [[noreturn]] static void Fail(const PGresult* result) {
    const char* code = PQresultErrorField(result, PG_DIAG_SQLSTATE);
    const char* words = PQresultErrorField(result, PG_DIAG_MESSAGE_PRIMARY);
    const std::string_view state = code ? code : "";
    // Serialisation failure and deadlock.
    if (state == "40001" || state == "40P01") throw InTheWay(words);
    throw DatabaseError(words ? words : "the database is gone");
  }

  PGconn* connection;
};

PostgresStore::PostgresStore(std::string address) : address(std::move(address)) {
  PrepareTables(*this);
}
PostgresStore::~PostgresStore() = default;

std::unique_ptr<PostgresStore::Connection> PostgresStore::TakeConnection() {
  {
    std::lock_guard lock(mutex);
    if (!idle.empty()) {
      auto connection = std::move(idle.back());
      idle.pop_back();
      return connection;
    }
  }
  return std::make_unique<Connection>(address);
}

void PostgresStore::Run(const std::function<void(Database&)>& work) {
  for (int tries = 1;; ++tries) {
    auto connection = TakeConnection();
    bool hasBegun = false;
    try {
      connection->Run("BEGIN");
      hasBegun = true;
      work(*connection);
      connection->Run("COMMIT");
      std::lock_guard lock(mutex);
      idle.push_back(std::move(connection));
      return;
    } catch (...) {
      const bool isOpen = connection->IsOpen();
      if (isOpen) {
        connection->Run("ROLLBACK");
        std::lock_guard lock(mutex);
        idle.push_back(std::move(connection));
      }
      // One that lay idle while the database was started anew is only found dead now.
      const bool wasDead = !isOpen && !hasBegun;
      try {
        throw;
      } catch (const InTheWay&) {
        if (tries == mostTries) throw;
      } catch (...) {
        if (!wasDead || tries == mostTries) throw;
      }
    }
  }
}

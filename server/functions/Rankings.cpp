#include "server/functions/Functions.h"

namespace {

constexpr const char* world = "World";
constexpr const char* stages = "Stage";

// Others know him by the name that is his alone, whatever he says here.
std::string NameOf(const ServiceCall& call) {
  const SqlRows found =
      call.database.Run("SELECT name FROM names WHERE account = $1 AND until = 0", {call.account});
  return found.empty() ? "user" + call.account.substr(0, 6) : found[0][0];
}

// Takes the player's score; of equal ones, the first to reach it stands higher.
void Enter(const ServiceCall& call, const char* kind, std::string_view scoreKey,
           std::string_view pictureKey) {
  const std::string server = call.Text("server");
  if (server != "db1" && server != "db2") throw Refusal{Outcome::Refused, "NoServer"};
  // All others read it, too.
  const auto score = call.arguments[scoreKey].As<int32_t>();
  if (!score || *score < 0) throw Refusal{Outcome::Refused, "NoScore"};
  call.database.Run(
      "INSERT INTO rankings (kind, server, account, score, reached, name, picture, power, info) "
      "VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9) ON CONFLICT (kind, server, account) "
      "DO UPDATE SET reached = CASE WHEN excluded.score = rankings.score THEN rankings.reached "
      "ELSE excluded.reached END, score = excluded.score, name = excluded.name, "
      "picture = excluded.picture, power = excluded.power, info = excluded.info",
      {kind, server, call.account, *score, call.Now(), NameOf(call), call.ShortText(pictureKey),
       call.ShortText("power"), call.ShortText("info")});
}

int64_t PlaceOf(const ServiceCall& call, const char* kind) {
  return call.database
      .Run(
          "SELECT 1 + COUNT(*) FROM rankings AS others, rankings AS mine "
          "WHERE mine.kind = $1 AND mine.server = $2 AND mine.account = $3 "
          "AND others.kind = mine.kind AND others.server = mine.server "
          "AND (others.score > mine.score "
          "OR (others.score = mine.score AND others.reached < mine.reached))",
          {kind, call.Text("server"), call.account})
      .at(0)
      .Number(0);
}

JsonValue TopPlayers(const ServiceCall& call, const char* kind) {
  JsonValue top = JsonValue::List();
  int64_t rank = 0;
  for (const SqlRow& player :
       call.database.Run("SELECT account, score, name, picture, power, info FROM rankings "
                         "WHERE kind = $1 AND server = $2 ORDER BY score DESC, reached LIMIT 100",
                         {kind, call.Text("server")}))
    top.Add(JsonValue::Object({{"userID", player[0]},
                               {"stage", player.Number(1)},
                               {"userName", player[2]},
                               {"profileImage", player[3]},
                               {"power", player[4]},
                               {"info", player[5]},
                               {"rank", ++rank}}));
  return top;
}

}  // namespace

JsonValue WorldRanking(const ServiceCall& call) {
  Enter(call, world, "score", "profileImagePath");
  return JsonValue::List({JsonValue::Object({{"result", TopPlayers(call, world)},
                                             {"myRanking", PlaceOf(call, world)},
                                             {"myScore", call.arguments["score"]}})});
}

JsonValue MyStageRanking(const ServiceCall& call) {
  Enter(call, stages, "stage", "profileImage");
  return JsonValue::List({JsonValue::Object({{"myRanking", PlaceOf(call, stages)}})});
}

JsonValue StageRanking(const ServiceCall& call) {
  Enter(call, stages, "stage", "profileImage");
  return JsonValue::List({JsonValue::Object(
      {{"topRanklist", TopPlayers(call, stages)}, {"myRanking", PlaceOf(call, stages)}})});
}

#pragma once

#include <vector>

#include "server/database/Database.h"

// Statements that change the tables from what one version of the game keeps to what the next does.
using Step = std::vector<const char*>;

// From an empty database to today's.
const std::vector<Step>& AllSteps();

// Takes those steps that this database has not taken yet. Only one may do so at a time. Throws a
// DatabaseNewer where more have been taken than there are here.
void TakeSteps(Database& database, const std::vector<Step>& steps = AllSteps());

// Throws where no game has begun yet: it may be anybody's.
void ExpectGame(Database& database);

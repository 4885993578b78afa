#pragma once

class TableCheck;

// Rows with damageDelay and damageRatio have a hit at least, and a delay for each.
void CheckHits(TableCheck& check);

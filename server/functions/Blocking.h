#pragma once

struct ServiceCall;

// Whoever is blocked neither saves nor stands in any ranking, until operators take it back.
bool IsBlocked(const ServiceCall& call);

#pragma once

#include <string>

struct ServiceCall;

// A guest who gets an account is there twice until the account is played with: whatever breaks off
// in between, he goes on as either.

// In the place of the account's own save.
void CopyGuestSave(const ServiceCall& call, const std::string& account, const std::string& guest);
// All that he had besides his save is the caller's from now on, and the guest is no more.
void TakeGuestIn(const ServiceCall& call, const std::string& guest);
// Both, for an account that has not been played with yet: the guest may have played on since.
void BringGuestIn(const ServiceCall& call, const std::string& guest);

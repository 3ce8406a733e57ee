#pragma once

#include <string>

struct ItemIdItemAmountNoSender;

/// What the player does with the things in his withdrawal box. Each first says what he cannot take, or asks
/// whether he is sure, and then leaves it to the server.
namespace Withdrawals
{
void Claim(int itemId, const std::string &sender);
void ClaimAllByPlayer(const std::string &sender);
void ClaimAll();
void Discard(const ItemIdItemAmountNoSender &line, const std::string &sender);
} // namespace Withdrawals

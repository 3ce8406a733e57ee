#pragma once

#include <string>

struct ItemIdItemAmountNoSender;

/// The player's actions in the withdrawal box. Each action first checks whether the items fit, and asks for a
/// confirmation if several items are affected.
namespace Withdrawals
{
void Claim(int itemId, const std::string &sender);
void ClaimAllByPlayer(const std::string &sender);
void ClaimAll();
/// Deletes an item that `sender` has sent.
void Discard(const ItemIdItemAmountNoSender &stack, const std::string &sender);
} // namespace Withdrawals

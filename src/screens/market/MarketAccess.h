#pragma once

/// Checks whether the player may trade with other players.
namespace MarketAccess
{
/// Returns false for ironmen and guests, and shows the reason to the player.
bool IsGranted();
} // namespace MarketAccess

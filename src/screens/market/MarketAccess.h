#pragma once

/// Who may trade with other players at all.
namespace MarketAccess
{
/// Says why not: an ironman never, a guest when he has registered.
bool IsGranted();
} // namespace MarketAccess

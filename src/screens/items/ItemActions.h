#pragma once

#include <QRectF>

#include "ui/text/Markup.h"

struct Item;

/// The actions of `InventoryItemInteractionPopup`. Each action first checks everything that the server would
/// reject.
namespace ItemActions
{
/// The item and the amount for an action. Exists only until the action returns, so a confirmation dialog must
/// capture copies of the values.
struct Selection {
    const ::Item &Item;
    int Amount;
    QRectF Bounds;
};

// Using items
void Eat(const Selection &food);
void Drink(const Selection &potion);
void Equip(const Selection &equipment);
void OpenTreasureChest(const Selection &chest);
/// Uses an item that has an effect: combines boss pages into a scroll, or lets the player select the item
/// that a cosmetic scroll changes.
void Activate(const Selection &selection);
void RemoveCosmeticEffect(const Selection &equipment);

// Turning items into experience
void BreakGemstones(const Selection &gemstones);
void ReadEnchantments(const Selection &scrolls);

// Selling and giving away items
void Sell(const Selection &goods);
void SendToClan(const Selection &goods);
void SendToPlayer(const Selection &goods);
void ListForSale(const Selection &goods);

// Helpers for the actions
/// Closes the item's popup and shows an error.
void ShowErrorInstead(std::string_view key, const Markup::Values &values = {});
/// Returns false, after showing an error, if the player no longer has the items. Must be called when the
/// player confirms an action, because a task may have used up the items in the meantime.
bool CheckStillOwned(const Item &item, int amount);
/// Returns the amount, or fewer if a task has used up some of the items while a dialog was open. Returns 0,
/// after showing an error, if none are left.
int LimitToOwned(const Item &item, int amount);
} // namespace ItemActions

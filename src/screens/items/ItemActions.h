#pragma once

#include <QRectF>

#include "ui/text/Markup.h"

struct Item;

/// What the buttons of the item popup do. Each checks first what the server would refuse. Most only ask the
/// server, whose answer then changes the inventory.
namespace ItemActions
{
/// The item, how many of it, and where its picture is. Questions keep it by value, for the popup may serve
/// another item by the time they are answered.
struct Choice {
    const ::Item &Item;
    int Amount;
    QRectF Bounds;
};

// To use it
void Eat(const Choice &food);
void Drink(const Choice &potion);
void Equip(const Choice &gear);
void OpenTreasureChest(const Choice &chest);
/// Joins the pages of the titans, or lets the player choose what a cosmetic scroll is for.
void Activate(const Choice &choice);
void RemoveCosmeticEffect(const Choice &gear);

// To learn from it
void BreakGemstones(const Choice &gemstones);
void ReadEnchantments(const Choice &scrolls);

// To part with it
void Sell(const Choice &goods);
void SendToClan(const Choice &goods);
void SendToPlayer(const Choice &goods);
void ListForSale(const Choice &goods);

// For the actions themselves
/// Says in place of the item's popup why not.
void Refuse(std::string_view key, const Markup::Values &values = {});
/// For the answer to a question, while which a task may have used the item up: says so, and answers false.
bool IsStillHeld(const Item &item, int amount);
} // namespace ItemActions

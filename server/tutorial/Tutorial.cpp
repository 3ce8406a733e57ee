#include "server/tutorial/Tutorial.h"

#include "data/shop/ShopPurchase.h"
#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/console/PlayerCommands.h"
#include "server/inventory/Equipping.h"

using namespace Arguments;

namespace
{
constexpr int CopperOre = 1, TinOre = 2, BronzeBar = 3, SpruceLog = 4, Bow = 168, Arrow = 260;
constexpr int ArrowsInTutorial = 15;

void GiveIfMissing(Player &player, int itemId, int amount = 1)
{
    if (!player.Equipment.Contains(itemId) && player.GetItemAmount(itemId) < amount)
        player.AddItem(itemId, amount);
}

/// Gives the player the items that the current stage requires. They are missing if the connection was lost
/// after a task was completed, but before the client reported the next stage.
void GiveMissingItems(Player &player)
{
    using enum FTUEStage;
    if (player.TutorialStage == SmeltingStage) {
        GiveIfMissing(player, CopperOre);
        GiveIfMissing(player, TinOre);
    } else if (player.TutorialStage == ArrowCraftingStage) {
        GiveIfMissing(player, BronzeBar);
        GiveIfMissing(player, SpruceLog);
    } else if (player.TutorialStage == EquipItemsStage || player.TutorialStage == KillTurkeyStage) {
        GiveIfMissing(player, Bow);
        GiveIfMissing(player, Arrow, ArrowsInTutorial);
    }
}

void EquipBow(Player &player)
{
    for (const int itemId : {Bow, Arrow})
        if (!player.Equipment.Contains(itemId))
            Equipping::PutOn(player, itemId, player.Inventory.AmountOf(itemId));
}

/// Unequips the items in the order of the slots, as the client does.
void UnequipAll(Player &player)
{
    for (const int itemId : player.GetEquippedItemIds())
        Equipping::TakeOff(player, itemId);
}
} // namespace

Tutorial::Tutorial(GameServer &gameServer, SignIn &signIn, Console &console) : gameServer(gameServer)
{
    gameServer.Handle<ProgressTutorialMessage>([this](auto &session, const auto &) {
        if (auto &player = *session.Player; player.IsInTutorial())
            AdvanceTo(player, FTUEStage(int(player.TutorialStage) + 1));
    });
    gameServer.Handle<QuitTutorialMessage>([this](auto &session, const auto &) {
        if (session.Player->IsInTutorial())
            AdvanceTo(*session.Player, FTUEStage::Completed);
    });
    subscriptions.Subscribe(signIn.OnEntering, [this](Player &player) {
        if (player.IsInTutorial())
            Prepare(player);
    });
    subscriptions.Subscribe(signIn.OnSigningIn, [](Player &player, LoginDataMessage &) {
        if (player.TutorialStage == FTUEStage::EquipItemsStage)
            UnequipAll(player);
    });
    console.Add(
        "Players",
        {"tutorial PLAYER STAGE", "sets the stage of the tutorial, from 0 to 8; disconnects the player",
         [this, &console](auto &arguments) { return SetStage(console.ReadPlayer(arguments), arguments); }});
}

bool Tutorial::IsFreePurchase(const Player &player, const ShopPurchase &purchase)
{
    return player.TutorialStage == FTUEStage::PurchaseBowStage && purchase.Item &&
           purchase.Item->ItemId == Bow && purchase.Amount == 1;
}

void Tutorial::AdvanceTo(Player &player, FTUEStage stage)
{
    player.TutorialStage = stage;
    if (player.IsInTutorial())
        return;
    const bool hadTask = player.Task.has_value();
    gameServer.OnActivityStarted(player); // ends the current one
    player.Loot.Clear();
    // Cancels the task explicitly. Otherwise, if a message about a completed cycle is in flight, it would
    // start the task again on the client.
    if (hadTask)
        gameServer.Notify(player, ActiveTaskCancelledMessage());
}

/// Prepares a player in the tutorial for the sign-in. There is no offline progress during the tutorial.
void Tutorial::Prepare(Player &player)
{
    gameServer.OnActivityStarted(player);
    player.Loot.Clear();
    if (player.LastSeen != DateTime())
        player.LastSeen = GameTime::Now();
    GiveMissingItems(player);
    if (player.TutorialStage == FTUEStage::KillTurkeyStage)
        EquipBow(player);
}

std::string Tutorial::SetStage(Player &player, std::istream &arguments)
{
    const int stage = ReadBetween(arguments, 0, int(FTUEStage::Completed));
    ReadEnd(arguments);
    const auto disconnectNote = EndConnection(gameServer, player);
    player.TutorialStage = FTUEStage(stage);
    return player.Username + " is at stage " + std::to_string(stage) + " of the tutorial" + disconnectNote;
}

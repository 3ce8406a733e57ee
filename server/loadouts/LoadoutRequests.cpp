#include "server/loadouts/LoadoutRequests.h"

#include <algorithm>

#include "base/MapValues.h"
#include "messages/ItemMessages.h"
#include "server/inventory/Equipping.h"

namespace
{
bool IsUnlocked(const Player &player, int index)
{
    return index >= 0 && index < LoadoutRules::CountUnlocked(player);
}

/// Returns whether all these items can be equipped at the same time.
bool CanBeEquippedTogether(const std::vector<int> &itemIds)
{
    WornItems equipment;
    for (const auto *item : ItemDatabase::GetItems(itemIds)) {
        if (item->EquipmentSlot == EquipmentSlot::None || equipment.In(item->EquipmentSlot) ||
            !equipment.FindReplacedItems(*item).empty())
            return false;
        equipment.PutOn(*item);
    }
    return true;
}

SendLoadoutMessage Describe(const Player &player, int index)
{
    SendLoadoutMessage message{.Index = std::uint8_t(index),
                               .ItemIds = player.Loadouts[size_t(index)].ItemIds};
    for (const auto &loadout : player.Loadouts)
        message.LoadoutNames.push_back(loadout.Name);
    return message;
}

void Save(GameServer &gameServer, const GameServer::Session &session, const SaveLoadoutMessage &request)
{
    auto &loadouts = session.Player->Loadouts;
    const auto sendResult = [&](ErrorType error) { gameServer.Send(session, ErrorMessage{.Error = error}); };
    const auto hasSameName = [&](const Loadout &other) {
        return &other != &loadouts[request.Index] && !other.Name.empty() && other.Name == request.NewName;
    };
    if (!IsUnlocked(*session.Player, request.Index))
        return sendResult(ErrorType::GenericFailure);
    if (std::ranges::any_of(loadouts, hasSameName))
        return sendResult(ErrorType::LoadoutNameTaken);
    if (const auto missingItemIds = LoadoutRules::FindItemsNoLongerOwned(request.ItemIds, *session.Player);
        !missingItemIds.empty())
        return gameServer.Send(session, LoadoutItemsNoLongerOwnedMessage{.ItemIds = missingItemIds});
    if (LoadoutRules::IsTooLong(request.NewName) || !CanBeEquippedTogether(request.ItemIds))
        return sendResult(ErrorType::GenericFailure);
    loadouts[request.Index] = {request.NewName, request.ItemIds};
    sendResult(ErrorType::LoadoutSaveSuccess);
}

/// Equips the items of a loadout. Returns false, without any change, if some of them cannot be equipped.
bool EquipItems(Player &player, const std::vector<int> &itemIds)
{
    auto changedPlayer = player;
    const LoadoutRules::EquipActions steps{
        .PutOn =
            [&](const Item &item) {
                Equipping::PutOn(changedPlayer, item.ItemId, changedPlayer.Inventory.AmountOf(item.ItemId));
            },
        .ClearSlot =
            [&](EquipmentSlot slot) {
                if (const auto *item = changedPlayer.Equipment.In(slot))
                    Equipping::TakeOff(changedPlayer, item->ItemId);
            }};
    if (!LoadoutRules::EquipItems(itemIds, steps, changedPlayer))
        return false;
    player.Inventory = changedPlayer.Inventory;
    player.Equipment = changedPlayer.Equipment;
    return true;
}

bool HasLevelsFor(const Loadout &loadout, const Player &player)
{
    return std::ranges::all_of(ItemDatabase::GetItems(loadout.ItemIds),
                               [&](const Item *item) { return HasLevelFor(*item, player); });
}

void EquipLoadout(GameServer &gameServer, const GameServer::Session &session, const Loadout &loadout)
{
    auto &player = *session.Player;
    const auto sendError = [&](ErrorType error) { gameServer.Send(session, ErrorMessage{.Error = error}); };
    if (loadout.ItemIds.empty())
        return sendError(ErrorType::LoadoutIsEmpty);
    if (const auto missingItemIds = LoadoutRules::FindItemsNoLongerOwned(loadout.ItemIds, player);
        !missingItemIds.empty())
        return gameServer.Send(session, LoadoutItemsNoLongerOwnedMessage{.ItemIds = missingItemIds});
    if (LoadoutRules::AreEquipped(loadout.ItemIds, player))
        return sendError(ErrorType::LoadoutAlreadyEquipped);
    if (!HasLevelsFor(loadout, player))
        return sendError(ErrorType::GenericFailure);
    if (!EquipItems(player, loadout.ItemIds))
        return sendError(ErrorType::InventoryTooFullToEquipLoadout);
    gameServer.Send(session, LoadoutEquippedMessage{.ItemIds = loadout.ItemIds, .LoadoutName = loadout.Name});
}

void Link(Player &player, const SetTaskLoadoutMessage &request)
{
    const auto types = LoadoutRules::GetTaskTypesForLoadouts();
    if (std::ranges::find(types, request.TaskType) == types.end())
        return;
    if (request.LoadoutIndex == -1)
        player.TaskLoadouts.Remove(request.TaskType);
    else if (IsUnlocked(player, request.LoadoutIndex))
        player.TaskLoadouts.Set(request.TaskType, request.LoadoutIndex);
}

/// Returns the loadout that the player has linked to this type of task. Returns `std::nullopt` if there is
/// none, or if it is already equipped.
std::optional<Loadout> FindLinkedLoadout(const Player &player, TaskType type)
{
    const auto *index = player.TaskLoadouts.Find(type);
    if (!index || !IsUnlocked(player, *index))
        return std::nullopt;
    const auto &loadout = player.Loadouts[size_t(*index)];
    const bool isEquipped = loadout.ItemIds.empty() || LoadoutRules::AreEquipped(loadout.ItemIds, player);
    return isEquipped ? std::nullopt : std::optional(loadout);
}

/// Returns whether the player has equipped a loadout that is linked to a type of task. If not, the player has
/// chosen the equipment manually.
bool HasEquippedLinkedLoadout(const Player &player)
{
    return std::ranges::any_of(player.TaskLoadouts, [&](const auto &link) {
        return IsUnlocked(player, link.second) &&
               LoadoutRules::AreEquipped(player.Loadouts[size_t(link.second)].ItemIds, player);
    });
}

SendTaskLoadoutsMessage DescribeLinks(const Player &player)
{
    SendTaskLoadoutsMessage links;
    for (const auto type : LoadoutRules::GetTaskTypesForLoadouts())
        links.TaskLoadouts.Add(type, ValueOr(player.TaskLoadouts, type, -1));
    return links;
}
} // namespace

void AddLoadoutHandlers(GameServer &gameServer)
{
    gameServer.Handle<RequestLoadoutMessage>([&gameServer](auto &session, const auto &request) {
        if (IsUnlocked(*session.Player, request.Index))
            gameServer.Send(session, Describe(*session.Player, request.Index));
        else
            gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
    gameServer.Handle<SaveLoadoutMessage>(
        [&gameServer](auto &session, const auto &request) { Save(gameServer, session, request); });
    gameServer.Handle<FastEquipLoadoutMessage>([&gameServer](auto &session, const auto &request) {
        if (IsUnlocked(*session.Player, request.Index))
            EquipLoadout(gameServer, session, session.Player->Loadouts[request.Index]);
        else
            gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
    gameServer.Handle<SetTaskLoadoutMessage>(
        [](auto &session, const auto &request) { Link(*session.Player, request); });
    gameServer.Handle<RequestTaskLoadoutsMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(session, DescribeLinks(*session.Player));
    });
}

void EquipLoadoutFor(GameServer &gameServer, const GameServer::Session &session, TaskType type)
{
    if (const auto loadout = FindLinkedLoadout(*session.Player, type))
        EquipLoadout(gameServer, session, *loadout);
}

void EquipLoadoutAutomatically(GameServer &gameServer, Player &player, TaskType type)
{
    const auto loadout = gameServer.IsSignedIn(player) ? FindLinkedLoadout(player, type) : std::nullopt;
    if (!loadout || !LoadoutRules::FindItemsNoLongerOwned(loadout->ItemIds, player).empty() ||
        !HasLevelsFor(*loadout, player) || !EquipItems(player, loadout->ItemIds))
        return;
    gameServer.NotifyAndTrack(
        player, LoadoutEquippedMessage{.ItemIds = loadout->ItemIds, .LoadoutName = loadout->Name});
}

bool RestoreEquipment(GameServer &gameServer, Player &player, const std::vector<int> &itemIds)
{
    if (itemIds.empty() || LoadoutRules::AreEquipped(itemIds, player) || !HasEquippedLinkedLoadout(player))
        return true;
    if (!gameServer.IsSignedIn(player) || !LoadoutRules::FindItemsNoLongerOwned(itemIds, player).empty() ||
        !EquipItems(player, itemIds))
        return false;
    gameServer.NotifyAndTrack(player, LoadoutEquippedMessage{.ItemIds = itemIds});
    return true;
}

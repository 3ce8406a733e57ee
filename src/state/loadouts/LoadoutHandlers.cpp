/*
 * Turns the server's loadout messages into changes to the player's data and into events, toasts or
 * popups for the interface. RegisterLoadoutHandlers ties each message type to its reaction, and
 * the two longer reactions have functions of their own. A received loadout passes its checks
 * before any name changes, because an exception ends the handler at that point.
 */
#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "base/Stopwatch.h"
#include "data/loadouts/LoadoutRules.h"
#include "messages/ItemMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using MessageHandlers::AddResponseHandler;

namespace
{
void ReceiveLoadout(const SendLoadoutMessage &loadout)
{
    // Valid indexes run from 0 to Count - 1, so Count itself is already rejected.
    if (loadout.Index >= LoadoutRules::Count)
        throw std::out_of_range("There is no loadout " + std::to_string(loadout.Index));
    ItemDatabase::GetItems(loadout.ItemIds); // Throws for an unknown item, before anything is changed.
    PlayerData::Instance().Loadouts.SetNames(loadout.LoadoutNames);
    // Raised after SetNames, so that listeners find the updated names.
    NetworkEvents::OnLoadoutMessageReceived(loadout);
}

void EquipLoadout(const LoadoutEquippedMessage &loadout)
{
    const Stopwatch stopwatch;
    PlayerData::Instance().Equipment.EquipArrayOfItemsAndUnequipRest(loadout.ItemIds);
    // A custom name is escaped because characters such as < in it could otherwise be read as
    // markup.
    const auto name = loadout.LoadoutName.empty() ? Markup::Localized("loadout_without_name")
                                                  : Markup::Escape(loadout.LoadoutName);
    Popups::ShowLocalizedToast("loadouts", "loadout_equip_successful", {name},
                               {.type = TogglableSoftMessagePopupType::loadout_change_successful});
    Log::Info("LoadoutEquippedMessage took " + stopwatch.Milliseconds() + "ms");
}
} // namespace

void RegisterLoadoutHandlers()
{
    AddResponseHandler<SendLoadoutMessage>(ReceiveLoadout);
    // Some servers confirm a saved loadout with a text in an `ErrorMessage` instead of this message.
    AddResponseHandler<SaveLoadoutMessage>([](const auto &) {
        Popups::ShowSuccess("loadout_save_successful");
        // The message itself is ignored here: OnSaveSucceeded takes the saved values from the
        // answered request.
        PlayerData::Instance().Loadouts.OnSaveSucceeded();
    });
    AddResponseHandler<LoadoutEquippedMessage>(EquipLoadout);
    AddResponseHandler<LoadoutItemsNoLongerOwnedMessage>(
        [](const auto &loadout) { PlayerLoadouts::ShowLostItems(loadout.ItemIds); });
    AddResponseHandler<SendTaskLoadoutsMessage>(
        [](const auto &links) { NetworkEvents::OnTaskLoadoutsReceived(links); });
}

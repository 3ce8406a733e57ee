#include "state/loadouts/PlayerLoadouts.h"

#include "base/Log.h"
#include "data/loadouts/LoadoutRules.h"
#include "engine/Clock.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"
#include "state/player/Constants.h"
#include "ui/popups/Popups.h"

PlayerLoadouts::PlayerLoadouts()
{
    subscriptions.Follow(LocalizationManager::OnLanguageSet, [this] { FillIn(); });
    subscriptions.Follow(NetworkClient::OnLoadoutSaveSuccessful, [this] { OnSaveSucceeded(); });
    subscriptions.Follow(NetworkClient::OnNetworkMessageReceived, [this](MessageType type, const Json &json) {
        const bool refused = type == MessageType::LoadoutItemsNoLongerOwnedMessage ||
                             (type == MessageType::ErrorMessage &&
                              FromJson<ErrorMessage>(json).Error != ErrorType::LoadoutSaveSuccess);
        if (refused) // perhaps something else, and then the player has to save once more
            onItsWay.reset();
    });
}

int PlayerLoadouts::GetUnlockedLoadouts()
{
    return LoadoutRules::CountUnlocked();
}

std::string PlayerLoadouts::GetDefaultName(int index)
{
    return LocalizationManager::GetLocalizedValue("loadout_number", std::to_string(index + 1));
}

void PlayerLoadouts::SetNames(const std::vector<std::string> &names)
{
    if (names.empty() && !LoadoutNames.empty())
        return;
    ownNames = names;
    ownNames.resize(LoadoutRules::Count);
    FillIn();
}

void PlayerLoadouts::Save(LoadoutSave save)
{
    if (onItsWay && Clock::Now() < awaitedUntil)
        return Popups::ShowLoading();
    Log::Info("Saving loadout...");
    NetworkClient::SendAndWait(
        SaveLoadoutMessage{.Index = std::uint8_t(save.Index), .ItemIds = save.ItemIds, .NewName = save.Name});
    onItsWay = std::move(save);
    awaitedUntil = Clock::Now() + Constants::LongestWaitForAnAnswer;
}

void PlayerLoadouts::ShowLostItems(const std::vector<const Item *> &items)
{
    std::string list;
    for (const auto *item : items)
        list += "<br>" + Markup::Value(*item).Text;
    Popups::ShowLocalized("loadout_item_no_longer_owned", {Markup::Own(list)}, {.KeepOnTabChange = true});
}

void PlayerLoadouts::OnSaveSucceeded()
{
    const auto saved = std::exchange(onItsWay, std::nullopt);
    if (!saved)
        return;
    if (size_t(saved->Index) < ownNames.size())
        ownNames[size_t(saved->Index)] = saved->Name;
    FillIn();
    Log::Info("Loadout saved successful!");
    OnSaved(*saved);
}

void PlayerLoadouts::FillIn()
{
    LoadoutNames = ownNames;
    for (int index = 0; auto &name : LoadoutNames) {
        if (name.empty())
            name = GetDefaultName(index);
        ++index;
    }
}

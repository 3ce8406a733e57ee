/*
 * Keeps the loadout names in two lists. customNames holds the names from the server and from
 * confirmed saves, with blanks for unnamed loadouts, and LoadoutNames is rebuilt from it with the
 * blanks filled in. Save changes neither list; OnSaveSucceeded does so later, using the request
 * that was answered.
 */
#include "state/loadouts/PlayerLoadouts.h"

#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "data/loadouts/LoadoutRules.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "ui/popups/Popups.h"

PlayerLoadouts::PlayerLoadouts()
{
    // Default names are stored as localized text, so a new language requires rebuilding them.
    subscriptions.Subscribe(LocalizationManager::OnLanguageSet, [this] { UpdateLoadoutNames(); });
    subscriptions.Subscribe(NetworkClient::OnLoadoutSaveSuccessful, [this] { OnSaveSucceeded(); });
}

int PlayerLoadouts::GetUnlockedLoadouts()
{
    return LoadoutRules::CountUnlocked();
}

std::string PlayerLoadouts::GetDefaultName(int index)
{
    // Indexes start at 0 but the shown numbers at 1: index 2 gives number 3.
    return LocalizationManager::GetLocalizedValue("loadout_number", std::to_string(index + 1));
}

void PlayerLoadouts::SetNames(const std::vector<std::string> &names)
{
    // The very first list may be empty; every loadout then gets its default name.
    if (names.empty() && !LoadoutNames.empty())
        return;
    customNames = names;
    // Ensures one entry per loadout: a short list is padded with blanks, and surplus names are
    // dropped.
    customNames.resize(LoadoutRules::Count);
    UpdateLoadoutNames();
}

void PlayerLoadouts::Save(const LoadoutSave &save)
{
    if (Requests::ShowLoadingIfUnanswered<SaveLoadoutMessage>())
        return;
    Log::Info("Saving loadout...");
    // The index travels as one byte, so it must lie between 0 and 255.
    NetworkClient::SendAndWait(
        SaveLoadoutMessage{.Index = std::uint8_t(save.Index), .ItemIds = save.ItemIds, .NewName = save.Name});
}

void PlayerLoadouts::ShowLostItems(const std::vector<int> &itemIds)
{
    std::string list;
    for (const auto *item : ItemDatabase::GetItems(itemIds))
        list += "<br>" + Markup::Value(*item).Text;
    Popups::ShowError("loadout_item_no_longer_owned", {Markup::TrustedText(list)}, {.KeepOnTabChange = true});
}

void PlayerLoadouts::OnSaveSucceeded()
{
    const auto saved = Requests::GetAnsweredRequest<SaveLoadoutMessage>();
    if (!saved)
        return;
    // customNames is empty until the server has sent the names. A save confirmed before that
    // stores no name here, but OnSaved is still raised.
    if (saved->Index < customNames.size())
        customNames[saved->Index] = saved->NewName;
    UpdateLoadoutNames();
    Log::Info("Loadout saved successful!");
    OnSaved({saved->Index, saved->ItemIds, saved->NewName});
}

void PlayerLoadouts::UpdateLoadoutNames()
{
    LoadoutNames = customNames;
    for (int index = 0; auto &name : LoadoutNames) {
        if (name.empty())
            name = GetDefaultName(index);
        ++index;
    }
}

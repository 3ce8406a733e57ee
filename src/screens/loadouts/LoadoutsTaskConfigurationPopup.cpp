/*
 * Lists the task types that can have a loadout and shows which one is assigned to each. Setup
 * creates the entries without assignments, shows the popup and asks the server; the response then
 * fills in the entries. Later choices are sent by the entries themselves.
 */
#include "screens/loadouts/LoadoutsTaskConfigurationPopup.h"

#include "data/loadouts/LoadoutRules.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"

LoadoutsTaskConfigurationPopup::LoadoutsTaskConfigurationPopup()
{
    WhileActive(NetworkClient::OnTaskLoadoutsReceived,
                [this](const auto &message) { OnTaskLoadoutsReceived(message); });
}

void LoadoutsTaskConfigurationPopup::Setup()
{
    const std::function<void(LoadoutAutoConfigEntry &)> onOpenDropdown = [this](const auto &opened) {
        OnOpenEntryDropdown(opened);
    };
    entries.Fill(
        LoadoutRules::GetTaskTypesForLoadouts(), [](auto &entry, TaskType type) { entry.Setup(type); },
        onOpenDropdown);
    Log::Info("Setup loadout auto config popup");
    Show();
    // Sent after the entries exist, because the response is written into them.
    NetworkClient::SendAndWait(RequestTaskLoadoutsMessage());
}

void LoadoutsTaskConfigurationPopup::OnTaskLoadoutsReceived(const SendTaskLoadoutsMessage &message)
{
    Log::Info("Auto config received loadouts: " + std::to_string(message.TaskLoadouts.Size()));
    // Entries without an index from 0 to `LoadoutRules::Count` - 1 are skipped and keep what they
    // show, which after Setup is "undefined".
    for (auto &entry : entries)
        if (const auto *index = message.TaskLoadouts.Find(entry.TaskType());
            index && *index >= 0 && *index < LoadoutRules::Count)
            entry.UpdateLoadout(*index);
}

void LoadoutsTaskConfigurationPopup::OnOpenEntryDropdown(const LoadoutAutoConfigEntry &opened)
{
    // Compares addresses to spare the opened entry, so that at most one list stays open.
    for (auto &entry : entries)
        if (&entry != &opened)
            entry.dropdown.SetOpen(false);
}

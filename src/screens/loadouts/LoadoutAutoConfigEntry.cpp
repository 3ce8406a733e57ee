/*
 * Connects one task type with the index of a loadout, where -1 means none, both on screen and in
 * the message. Setup starts without an assignment; after that, UpdateLoadout only displays an
 * index, while Choose displays it and also sends it.
 */
#include "screens/loadouts/LoadoutAutoConfigEntry.h"

#include "base/EnumKey.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"

using LocalizationManager::GetLocalizedValue;

LoadoutAutoConfigEntry::LoadoutAutoConfigEntry(ViewModel *parent,
                                               std::function<void(LoadoutAutoConfigEntry &)> onOpenDropdown)
    : ViewModel(parent)
{
    // Passes the entry itself, so that the owner can tell which list was opened.
    WhileActive(dropdown.OnOpen, [this, onOpenDropdown] { onOpenDropdown(*this); });
    // The dropdown does not select on a click, so the choice becomes visible only through Choose.
    WhileActive(dropdown.OnSelect, [this](int index) { Choose(index); });
    WhileActive(clear.OnClick, [this] { Choose(-1); });
}

void LoadoutAutoConfigEntry::Setup(::TaskType type)
{
    taskType = type;
    task.SetText(GetLocalizedValue(EnumKey(type)));
    task.SetIcon("SkillTaskIcons/" + EnumName(type));
    // Creates the list entries before UpdateLoadout selects among them.
    dropdown.SetupDropdown();
    UpdateLoadout(-1);
}

void LoadoutAutoConfigEntry::UpdateLoadout(int index)
{
    dropdown.Select(index);
    // An empty text makes the list show the selected loadout.
    dropdown.SetText(index < 0 ? GetLocalizedValue("undefined") : "");
}

/// Assigns the loadout. Updates the entry immediately, because the server sends no response.
void LoadoutAutoConfigEntry::Choose(int index)
{
    UpdateLoadout(index);
    NetworkClient::SendData(SetTaskLoadoutMessage{.TaskType = taskType, .LoadoutIndex = index});
}

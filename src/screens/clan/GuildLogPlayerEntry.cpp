/*
 * Represents one filter button, which stores a member's name and hands it to the callback on a
 * click.
 */
#include "screens/clan/GuildLogPlayerEntry.h"

#include "engine/LocalizationManager.h"

GuildLogPlayerEntry::GuildLogPlayerEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] {
        const auto call = onClick; // a copy, because the callback may call `Setup`
        call(username);
    });
}

void GuildLogPlayerEntry::Setup(const std::string &username, bool isSelected, Callback onClick)
{
    this->username = username;
    this->onClick = std::move(onClick);
    // Only the label differs. The callback still receives the empty name.
    button.SetText(username.empty() ? LocalizationManager::GetLocalizedValue("all") : username);
    button.SetValue(isSelected ? 1 : 0);
}

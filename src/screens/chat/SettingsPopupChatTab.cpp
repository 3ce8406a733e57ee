#include "screens/chat/SettingsPopupChatTab.h"

#include <ranges>

#include "data/settings/SettingsManager.h"
#include "state/player/PlayerData.h"

SettingsPopupChatTab::SettingsPopupChatTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::Chat, true)
{
    WhileActive(profanityFilter.OnTurnedOn, [] { SettingsManager::SetProfanityFilterEnabled(true); });
    WhileActive(profanityFilter.OnTurnedOff, [] { SettingsManager::SetProfanityFilterEnabled(false); });
    KeepFresh([this] { Refresh(); }, PlayerToggleableSettings::OnChatChannelChanged);
}

void SettingsPopupChatTab::Refresh()
{
    profanityFilter.SetOn(SettingsManager::IsProfanityFilterEnabled());
    channels.Fill(
        MembersOf<ChannelId>().All() | std::views::filter([](const auto &channel) {
            return ChannelId(channel.value) != ChannelId::none;
        }),
        [](ChannelSettingsEntry &row, const auto &channel) { row.Setup(ChannelId(channel.value)); });
}

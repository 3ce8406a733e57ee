#include "screens/chat/SettingsPopupChatTab.h"

#include <ranges>

#include "data/settings/SettingsManager.h"
#include "state/player/PlayerData.h"

SettingsPopupChatTab::SettingsPopupChatTab(Screen *parent)
    : ISettingsPopupTab(parent, SettingsTab::Chat, true)
{
    WhileActive(profanityFilter.OnTurnedOn, [] { SettingsManager::SetProfanityFilterEnabled(true); });
    WhileActive(profanityFilter.OnTurnedOff, [] { SettingsManager::SetProfanityFilterEnabled(false); });
    KeepFresh([this] { Refresh(); }, PlayerToggleableSettings::OnChatChannelChanged);
}

void SettingsPopupChatTab::Refresh()
{
    profanityFilter.SetOn(SettingsManager::IsProfanityFilterEnabled());
    channels.Fill(MembersOf<ChannelId>().All() | std::views::filter([](const auto &one) {
                      return ChannelId(one.value) != ChannelId::none;
                  }),
                  [](ChannelSettingsEntry &row, const auto &one) { row.Setup(ChannelId(one.value)); });
}

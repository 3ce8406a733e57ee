/*
 * Requests the current tiers of a boss's modifiers when the popup is shown, and builds the list
 * from the reply. Setup must store the boss before it calls Show, because both OnShown and the
 * reply handler read it. The popup closes when the day or the clan membership ends.
 */
#include "screens/clanevents/bosses/ClanBossModifiersPopup.h"

#include "base/MapValues.h"
#include "messages/ClanEventMessages.h"
#include "screens/clanevents/bosses/NextDay.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/Popups.h"

ClanBossModifiersPopup::ClanBossModifiersPopup()
{
    WhileActive(NetworkEvents::OnClanBossModifierStatesReceived,
                std::bind_front(&ClanBossModifiersPopup::OnClanBossModifierStatesReceived, this));
    // Closes the popup when the player leaves the clan, because the modifiers belong to the clan.
    WhileActive(GuildManager::OnGuildJoinedOrLeft, [this] { Hide(); });
}

void ClanBossModifiersPopup::Setup(const ClanBossInfo &bossInfo)
{
    // Only the address is kept, so the boss data must outlive its use here.
    this->bossInfo = &bossInfo;
    const auto name = Markup::Localized(bossInfo.BossNameLocalizationKey);
    title.SetMarkup(Markup::Localized("clan_boss_modifiers_popup_title", {name}));
    description.SetMarkup(Markup::Localized("clan_boss_modifiers_popup_description", {name}));
    // Removes the rows of an earlier boss, which would otherwise stay visible until the reply
    // arrives.
    modifiers.Show(0);
    Show();
}

void ClanBossModifiersPopup::OnShown()
{
    NetworkClient::SendData(ClanBossModifierStatesMessage{.BossType = bossInfo->BossType});
    Start(CloseWithTheDay());
}

Routine<> ClanBossModifiersPopup::CloseWithTheDay()
{
    co_await NextDay();
    Close();
}

void ClanBossModifiersPopup::OnClanBossModifierStatesReceived(const ClanBossModifierStatesMessage &message)
{
    // A reply about another boss is dropped before HideLoading, so the loading indicator stays
    // until the awaited one arrives. The type `None` is accepted for the current boss.
    if (message.BossType != ClanEventBossType::None && message.BossType != bossInfo->BossType)
        return;
    const auto tiers = message.ActiveModifiers.value_or(OrderedMap<ClanBossModifierType, int>());
    modifiers.Fill(bossInfo->ModifierOptions,
                   [&](ClanBossPopupModifierEntry &entry, const ClanBossModifierOptions &options) {
                       entry.Setup(*bossInfo, options.Modifier, ValueOr(tiers, options.Modifier));
                   });
    Popups::HideLoading();
}

#include "state/RegisterMessageHandlers.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"

using MessageHandlers::Add;
using MessageHandlers::AddEvent;

namespace
{
/// Applies a boss modifier that a clan member has bought with the clan's credits.
void ApplyModifierPurchase(const ClanBossPurchaseModifierPurchasedMessage &message)
{
    const auto *boss = ClanBossDatabase::ClanBossInfos.At(message.BossType);
    const auto *tier = boss->FindTier(message.ModifierType, message.NewTier);
    if (!tier)
        return Log::Error("A clan boss has no modifier " + EnumName(message.ModifierType) + " of tier " +
                          std::to_string(message.NewTier));
    GuildManager::GetOurGuild().DeductClanCredits(tier->CreditCost);
    GuildManager::OnGuildDetailsChanged();
    Popups::ShowLocalizedToast("clan", "clan_member_bought_clan_boss_modifier",
                               {message.Username, Markup::Localized(boss->BossNameLocalizationKey)});
    NetworkEvents::OnClanBossPurchaseModifierPurchased(message);
}

void RegisterBossEvents()
{
    AddEvent(NetworkEvents::OnClanBossFightStarted);
    AddEvent(NetworkEvents::OnClanBossEnemyAttackedPlayers);
    AddEvent(NetworkEvents::OnClanBossPlayersAttackedEnemy);
    AddEvent(NetworkEvents::OnClanBossPlayerDied);
    AddEvent(NetworkEvents::OnClanBossModifierStatesReceived);
    AddEvent(NetworkEvents::OnClanBossInfoReceived);
    AddEvent(NetworkEvents::OnJoinClanBossFightMidRun);
    AddEvent(NetworkEvents::OnPlayerJoinedClanBossFightMidRun);
}
} // namespace

void RegisterClanBossHandlers()
{
    RegisterBossEvents();
    Add<InviteClanToBossFightMessage>([](const auto &message) {
        ClanBossParty::ShowInvitation("clan_member_invited_you_to_a_clan_boss_fight", message.Username,
                                      std::bind_front(ClanBossParty::AcceptInvitation, message.BossType));
        NetworkEvents::OnReceivedInvitationToClanBossParty(message);
    });
    Add<JoinClanBossFightMessage>([](const auto &message) {
        if (PlayerData::IsOwnName(message.Username))
            NavigationManager::Instance().SelectTab(Content::Guild);
        ClanBossParty::Instance().Enter(ClanBossDatabase::ClanBossInfos.At(message.BossType),
                                        message.ExistingParticipants);
        NetworkEvents::OnJoinedClanBossFightMessageReceived(message);
    });
    Add<LeaveClanBossFightMessage>([](const auto &message) {
        ClanBossParty::Instance().Remove(message.Username.value_or(""),
                                         message.LeaveReason == ClanBossLeaveReason::PlayerLeft);
        NetworkEvents::OnPlayerLeftClanBossParty(message);
    });
    Add<ClanBossPurchaseModifierPurchasedMessage>(ApplyModifierPurchase);
    Add<ClanBossDefeatedMessage>([](const auto &message) {
        ClanBossFightManager::Instance().ApplyLoot(message);
        NetworkEvents::OnClanBossDefeated(message);
    });
    MessageHandlers::AddResponseHandler<RecentlyDiedToClanBossMessage>([](const auto &message) {
        Popups::ShowError("recently_killed_in_clan_boss_fight_cant_join", {message.SecondsUntilCanRejoin});
    });
}

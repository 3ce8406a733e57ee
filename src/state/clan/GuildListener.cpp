#include "state/clan/GuildListener.h"

#include <algorithm>

#include "data/settings/SettingsDatabase.h"
#include "engine/AnalyticsManager.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "session/NetworkEvents.h"
#include "state/account/Achievements.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ToastType = TogglableSoftMessagePopupType;

namespace
{
void ShowToast(std::string_view key, const std::string &name, ToastType type = ToastType::None)
{
    Popups::ShowLocalizedToast("guild_update", key, {name}, {.type = type});
}

/// Shows a toast for a minute, so that the player notices when another member removes the player or deletes
/// the clan.
void ShowLongToast(std::string_view key, const Markup::Values &values = {})
{
    Popups::ShowLocalizedToast("guild_update", key, values, {.customAnimationTime = 60});
}

/// Removes the clan on the client when the player has left it or was kicked, or when the clan was deleted.
void OnClanLost(AnalyticsEvent event)
{
    AnalyticsManager::CreateAnalyticsEvent(event, GuildManager::GetOurGuild().Name);
    GuildManager::Instance().SetGuild(std::nullopt);
}
} // namespace

GuildListener::GuildListener()
{
    UpdateMemberNames(); // The clan from the login data was set before this object was created.
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { UpdateMemberNames(); });
    Subscribe(PlayerData::OnLoginDataInitialized, UnlockAchievements);

    using Events = NetworkEvents;
    Subscribe(Events::OnGuildCreated, OnGuildCreated);
    Subscribe(Events::OnPlayerJoinedGuild, std::bind_front(&GuildListener::OnJoinedGuild, this));
    Subscribe(Events::OnPlayerLeftGuild, std::bind_front(&GuildListener::OnPlayerLeft, this));
    Subscribe(Events::OnGuildMemberKicked, std::bind_front(&GuildListener::OnMemberKicked, this));
    Subscribe(Events::OnLeaderLeftGuild, std::bind_front(&GuildListener::OnLeaderLeft, this));
    Subscribe(Events::OnGuildDeleted, [] {
        OnClanLost(AnalyticsEvent::clan_deleted);
        ShowLongToast("clan_was_deleted");
    });
    Subscribe(Events::OnGuildMemberLoggedIn, [this](auto &name) { OnPresenceChanged(name, true); });
    Subscribe(Events::OnGuildMemberLoggedOut, [this](auto &name) { OnPresenceChanged(name, false); });
    Subscribe(Events::OnGuildMemberPromoted, std::bind_front(&GuildListener::OnPromoted, this));
    Subscribe(Events::OnGuildMemberDemoted, std::bind_front(&GuildListener::OnDemoted, this));
    Subscribe(Events::OnGuildLeadershipChanged, std::bind_front(&GuildListener::OnLeadershipClaimed, this));
    Subscribe(Events::OnMemberVaultAccessUpdated,
              std::bind_front(&GuildListener::OnVaultAccessToggled, this));
}

void GuildListener::RenameMember(const std::string &oldName, const std::string &newName)
{
    auto *guild = GuildManager::FindOurGuild();
    if (!guild || guild->AllMembers.Contains(newName))
        return;
    guild->RenameMember(oldName, newName);
    std::ranges::replace(memberNames, oldName, newName);
    OnMembersChanged();
}

void GuildListener::UpdateMemberNames()
{
    memberNames.clear();
    if (const auto *guild = GuildManager::FindOurGuild())
        for (const auto &[name, member] : guild->AllMembers)
            memberNames.push_back(name);
}

void GuildListener::UnlockAchievements()
{
    if (!GuildManager::FindOurGuild())
        return;
    if (GuildManager::OurRank() == GuildRank::leader)
        Achievements::Unlock(AchievementType::CreateClan);
    Achievements::Unlock(AchievementType::JoinClan);
}

void GuildListener::OnGuildCreated(const CreateGuildMessage &message)
{
    auto &player = PlayerData::Instance();
    player.SetAccumulatedClanCredits(0);
    Guild guild{.Name = message.GuildName};
    guild.AllMembers.Add(player.Username,
                         {.Rank = GuildRank::leader, .IsOnline = true, .GameMode = player.GameMode});
    guild.UpdateQuests(message.DailySkillingQuests, {}, message.DailyCombatQuests, {},
                       message.NextQuestGenerationTimestamp);
    GuildManager::Instance().SetGuild(std::move(guild));
    player.Inventory.RemoveGold(SettingsDatabase::SharedSettings().GoldCostForClanCreation);
    Popups::ShowLocalized("clan_created", {}, {.Kind = MessageKind::Victory});
    UnlockAchievements();
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::clan_created, message.GuildName);
}

void GuildListener::OnJoinedGuild(const PlayerJoinedGuildMessage &message)
{
    PlayerData::IsOwnName(message.PlayerJoining) ? OnLocalPlayerJoined(message) : AddMember(message);
}

void GuildListener::OnLocalPlayerJoined(const PlayerJoinedGuildMessage &message)
{
    PlayerData::Instance().SetAccumulatedClanCredits(0);
    Guild guild{.Name = message.GuildName, .AllMembers = message.Members};
    guild.SetClanCredits(message.Credits);
    guild.UpdateSkills(message.SkillExperiences);
    guild.UpdateQuests(message.DailySkillingQuests, message.SkillingContributors, message.DailyCombatQuests,
                       message.CombatContributors, message.NextQuestGenerationTimestamp);
    guild.SetHouseId(message.OwnedHouseId);
    guild.Vault.Setup(message.Vault, message.Gold);
    guild.SetUnlockedUpgrades(message.UnlockedUpgrades);
    guild.SetPurchasedClanVaultSlots(message.ClanVaultSpacePurchased);
    GuildManager::Instance().SetGuild(std::move(guild));
    ShowToast("you_joined_guild", message.GuildName);
    Achievements::Unlock(AchievementType::JoinClan);
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::clan_joined, message.GuildName);
}

/// Adds a new member with the default game mode. The message does not contain the game mode, so it is unknown
/// until the next login.
void GuildListener::AddMember(const PlayerJoinedGuildMessage &message)
{
    GuildManager::GetOurGuild().AllMembers.Add(
        message.PlayerJoining, {.IsOnline = message.IsOnline, .LogoutTime = message.LogOutTime});
    memberNames.push_back(message.PlayerJoining);
    OnMembersChanged();
    ShowToast("player_joined_guild", message.PlayerJoining);
}

void GuildListener::OnPlayerLeft(const std::string &name)
{
    if (PlayerData::IsOwnName(name))
        return OnClanLost(AnalyticsEvent::clan_left);
    RemoveMember(name);
    ShowToast("guild_member_left_body", name);
}

void GuildListener::OnMemberKicked(const std::string &name)
{
    if (PlayerData::IsOwnName(name)) {
        OnClanLost(AnalyticsEvent::clan_left);
        return ShowLongToast("guild_member_kicked_body", {name});
    }
    RemoveMember(name);
    ShowToast("guild_member_kicked_body", name);
}

void GuildListener::OnLeaderLeft(const GuildLeaderLeftGuildMessage &message)
{
    const auto oldLeader = GuildManager::GetOurGuild().ReplaceLeader(message.NewLeader);
    if (PlayerData::IsOwnName(oldLeader)) {
        OnClanLost(AnalyticsEvent::clan_left);
    } else {
        std::erase(memberNames, oldLeader);
        OnMembersChanged();
    }
    Popups::ShowLocalizedToast("clan", "leader_left_the_clan", {oldLeader, message.NewLeader});
}

void GuildListener::RemoveMember(const std::string &name)
{
    if (!GuildManager::GetOurGuild().AllMembers.Remove(name))
        throw std::out_of_range(name + " was no member of the clan");
    std::erase(memberNames, name);
    OnMembersChanged();
}

void GuildListener::OnPresenceChanged(const std::string &name, bool isOnline)
{
    auto &member = GuildManager::GetOurGuild().AllMembers.At(name);
    member.IsOnline = isOnline;
    if (!isOnline)
        member.LogoutTime = GameTime::Now();
    OnMembersChanged();
    isOnline ? ShowToast("guild_member_logged_in", name, ToastType::clan_member_logged_in)
             : ShowToast("guild_member_logged_out", name, ToastType::clan_member_logged_out);
}

void GuildListener::OnPromoted(const GuildMemberPromotedMessage &message)
{
    ShowToast("guild_member_promoted_body", message.PlayerName);
    GuildManager::GetOurGuild().Promote(message.PlayerName, message.NewRank);
    OnMembersChanged();
}

void GuildListener::OnDemoted(const std::string &name)
{
    ShowToast("guild_member_demoted_body", name);
    GuildManager::GetOurGuild().Demote(name);
    OnMembersChanged();
}

void GuildListener::OnLeadershipClaimed(const ClaimGuildLeadershipMessage &message)
{
    GuildManager::GetOurGuild().ClaimLeadership(message.NewLeader);
    OnMembersChanged();
    Popups::ShowLocalizedToast("guild", "player_claimed_leadership_of_clan", {message.NewLeader});
}

/// Toggles the member's access to the vault, because the message does not contain the new value.
void GuildListener::OnVaultAccessToggled(const UpdateGuildVaultAccessMessage &message)
{
    auto &hasAccess = GuildManager::GetOurGuild().AllMembers.At(message.Username).HasVaultAccess;
    hasAccess = !hasAccess;
    OnMembersChanged();
    ShowToast(hasAccess ? "member_was_granted_vault_access" : "member_vault_access_was_revoked",
              message.Username);
}

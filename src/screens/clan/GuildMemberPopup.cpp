#include "screens/clan/GuildMemberPopup.h"

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "data/clanevents/ClanBossDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanMessages.h"
#include "screens/clan/GuildRequests.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/chat/ChatboxManager.h"
#include "state/clan/ClanApiManager.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/text/TimeText.h"

using Markup::Localized;

namespace
{
/// Returns `nullptr` if the player has no clan or the clan has no such member.
const GuildMember *FindMember(const std::string &name)
{
    const auto *guild = GuildManager::FindOurGuild();
    return guild ? guild->AllMembers.Find(name) : nullptr;
}

bool IsAllowed(GuildMemberInteraction interaction, GuildRank ownRank, GuildRank memberRank)
{
    using enum GuildMemberInteraction;
    switch (interaction) {
    case Vault:
    case Promote:
        return ownRank == GuildRank::leader;
    case Demote:
        return ownRank == GuildRank::leader && memberRank == GuildRank::deputy;
    case Kick:
        return ownRank != GuildRank::member && memberRank != GuildRank::leader;
    case Message:
        break;
    }
    return true;
}

std::string DescribeActivity(const ReceiveMemberProfileMessage &profile)
{
    const auto activity = [](const Markup::TrustedText &name) {
        return Localized("member_current_activity", {name});
    };
    if (const auto *boss = ClanBossDatabase::ClanBossInfos.Find(profile.ActiveBossType))
        return activity(Localized("in_clan_boss_fight", {Localized((*boss)->BossNameLocalizationKey)}));
    if (profile.InClanEvent)
        return activity(Localized("in_clan_event"));
    if (profile.InRaid)
        return activity(Localized("member_profile_in_raid"));
    if (profile.InRaidLobby)
        return activity(Localized("member_profile_in_raid_lobby"));
    if (const auto *task = TaskDatabase::FindTask(profile.TaskType, profile.TaskId))
        return Localized("member_current_task",
                         {Localized(EnumKey(profile.TaskType)), Localized(task->Name)});
    return Localized("member_current_task_empty");
}
} // namespace

GuildMemberPopup::GuildMemberPopup()
{
    const auto act = [this](auto request) {
        return [this, request] {
            request(username);
            Hide();
        };
    };
    WhileActive(message.OnClick, [this] {
        Close();
        ChatboxManager::OpenPrivateChat(username);
    });
    WhileActive(toggleVaultAccess.OnClick, act(GuildRequests::ToggleVaultAccess));
    WhileActive(demote.OnClick, act(GuildRequests::Demote));
    WhileActive(promote.OnClick, [this] { OnPromoteButtonPressed(); });
    WhileActive(kick.OnClick, [this] { OnKickButtonPressed(); });
    KeepFresh([this] { ShowRankAndButtons(); }, GuildListener::OnMembersChanged);
    subscriptions.Subscribe(NetworkEvents::OnGuildMemberProfileReceived,
                            [this](const auto &profile) { OnMemberProfileReceived(profile); });
}

void GuildMemberPopup::LoadAndOpen(const std::string &username)
{
    PopupManager::Instance().GetPopup<GuildMemberPopup>()->RequestProfile(username);
}

void GuildMemberPopup::ResetState()
{
    StopLoading();
}

void GuildMemberPopup::StopLoading()
{
    awaitsProfile = false;
    query.Stop();
}

void GuildMemberPopup::RequestProfile(const std::string &username)
{
    const auto *member = FindMember(username);
    if (!member)
        return;
    StopLoading();
    this->username = username;
    if (!member->IsOnline)
        return query.Start(ShowOfflineMemberInfo());
    awaitsProfile = true;
    NetworkClient::SendData(RequestMemberProfileMessage{.PlayerName = username});
}

void GuildMemberPopup::OnMemberProfileReceived(const ReceiveMemberProfileMessage &profile)
{
    // The member's name is in the request, because the response does not contain it.
    const auto request = Requests::GetAnsweredRequest<RequestMemberProfileMessage>();
    if (!awaitsProfile || !request || request->PlayerName != username)
        return;
    player.Setup(profile.SkillExperiencesJson, profile.EquipmentJson);
    joinDate.SetMarkup(Localized("join_date_profile", {TimeText::Day(DateTime(profile.JoinDateTicks))}));
    credits.SetMarkup(Localized("accumulated_credits", {profile.CreditsAccumulated}));
    currentTask.SetMarkup(DescribeActivity(profile));
    Open(true);
}

Routine<> GuildMemberPopup::ShowOfflineMemberInfo()
{
    const auto profile = co_await ClanApiManager::GetSimplePlayerProfileAsync(username);
    if (!profile) {
        Log::Error("Failed to get guild member info page");
        co_return Popups::ShowError("api_communication_failed");
    }
    Log::Info("Successfully deserialized profile. Hours offline: " +
              NumberFormat::Plain(profile->HoursOffline) + ". Task: " + profile->TaskNameOnLogout);
    try {
        player.Setup(profile->SkillExperiences, profile->Equipment);
    } catch (const JsonError &error) {
        Log::Error(std::string("Exception while getting guild member info: ") + error.what());
        co_return Popups::CloseAll();
    }
    lastOnline.SetMarkup(Localized("last_online") + LocalizationManager::Colon() +
                         Localized("hours_ago", {NumberFormat::Plain(profile->HoursOffline)}));
    const auto &task = profile->TaskNameOnLogout;
    taskAtLogout.SetMarkup(Localized("task_on_logout", {Localized(task.empty() ? "none" : task)}));
    Open(false);
}

void GuildMemberPopup::Open(bool isOnline)
{
    if (!FindMember(username))
        return; // the member has left the clan since the request
    for (auto *line : {&rank, &vaultAccess, &joinDate, &credits, &currentTask})
        line->SetVisible(isOnline);
    for (auto *line : {&lastOnline, &taskAtLogout})
        line->SetVisible(!isOnline);
    name.SetText(username);
    ShowRankAndButtons();
    Popups::Prepare<GuildMemberPopup>().Show();
}

/// Shows the member's rank, and the buttons that the player's own rank allows.
void GuildMemberPopup::ShowRankAndButtons()
{
    const auto *member = FindMember(username);
    const auto ownRank = GuildManager::OurRank();
    if (!member || !ownRank)
        return Hide();
    const bool hasAccess = GuildManager::GetOurGuild().PlayerHasVaultAccess(username);
    rank.SetMarkup(Localized("rank_profile", {Localized(EnumName(member->Rank))}));
    vaultAccess.SetMarkup(Localized("vault_access_profile", {Localized(hasAccess ? "yes" : "no")}));
    toggleVaultAccess.SetMarkup(Localized(hasAccess ? "revoke_vault_access" : "grant_vault_access"));

    message.SetInteractable(member->IsOnline && !PlayerData::IsOwnName(username));
    using enum GuildMemberInteraction;
    toggleVaultAccess.SetVisible(IsAllowed(Vault, *ownRank, member->Rank));
    promote.SetVisible(IsAllowed(Promote, *ownRank, member->Rank));
    demote.SetVisible(IsAllowed(Demote, *ownRank, member->Rank));
    kick.SetVisible(IsAllowed(Kick, *ownRank, member->Rank));
}

/// Promotes the member. A deputy becomes the leader and the player loses the leadership, so this needs a
/// confirmation.
void GuildMemberPopup::OnPromoteButtonPressed()
{
    const auto promoteMember = [this, username = username] {
        GuildRequests::Promote(username);
        Hide();
    };
    const auto *member = FindMember(username);
    if (member && member->Rank == GuildRank::deputy)
        Popups::Ask("clan_leadership_swap_confirmation", {username}, promoteMember,
                    {.actionKey = "promote", .dangerous = true});
    else
        promoteMember();
}

void GuildMemberPopup::OnKickButtonPressed()
{
    Popups::Ask("are_you_sure",
                [this, username = username] {
                    GuildRequests::Kick(username);
                    Hide();
                },
                {.actionKey = "kick", .dangerous = true});
}

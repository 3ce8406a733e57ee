#include "server/clan/Clans.h"

#include <algorithm>

#include "base/Utf8.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

namespace
{
ReceiveGuildStateMessage StateOf(const Guild &guild)
{
    return {.SkillExperiences = guild.SkillExperiences,
            .ClanCredits = guild.ClanCredits,
            .IsRecruiting = guild.IsRecruiting,
            .Status = guild.Status,
            .PrimaryLanguage = guild.PrimaryLanguage,
            .MinimumTotalLevelRequired = guild.MinimumTotalLevelRequired};
}

ReceiveGuildApplicationMessage AsMessage(const GuildApplicationForLogin &application)
{
    return {.PlayerApplying = application.ApplicantName,
            .Message = application.Message,
            .PlayerTotalLevel = application.TotalLevelAtTimeOfApplication};
}
} // namespace

Clans::Clans(World &world, Players &players, GameServer &gameServer, SignIn &signIn)
    : players(players), gameServer(gameServer), clans(world.GetRecord<std::deque<Clan>>("Clans"))
{
    LinkMembers();
    // Ignores players without a clan, who may have just left it.
    HandleFromAnyPlayer<RequestGuildStateMessage>([this](const Player &player, auto &) {
        if (const auto *clan = FindByPlayer(player))
            SendState(*clan, player);
    });
    subscriptions.Subscribe(players.OnRenamed, std::bind_front(&Clans::RenamePlayer, this));
    subscriptions.Subscribe(signIn.OnSigningIn, std::bind_front(&Clans::OnSigningIn, this));
    subscriptions.Subscribe(gameServer.OnSignedOut, std::bind_front(&Clans::OnSignedOut, this));
}

Clan *Clans::Find(std::string_view name)
{
    const auto found =
        std::ranges::find_if(clans, [&](const Clan &clan) { return Utf8::IsSameName(clan.Name(), name); });
    return found == clans.end() ? nullptr : &*found;
}

Clan *Clans::FindByPlayer(const Player &player)
{
    const auto found =
        std::ranges::find_if(clans, [&](const Clan &clan) { return clan.Has(player.Username); });
    return found == clans.end() ? nullptr : &*found;
}

void Clans::SendError(const GameServer::Session &session, const ClanRequestError &error)
{
    if (error.Response)
        gameServer.Send(session, GuildRequestResultMessage{.AssociatedPlayer = error.PlayerName,
                                                           .MessageType = int(*error.Response)});
    else
        gameServer.Send(session, ErrorMessage{.Error = error.Error});
}

Clan &Clans::GetClanWithRight(const Player &player, ClanRight right)
{
    auto *clan = FindByPlayer(player);
    if (!clan || (right == ClanRight::Admin && !clan->HasAdmin(player.Username)) ||
        (right == ClanRight::Leader && clan->Guild.GetPlayerRank(player.Username) != GuildRank::leader))
        throw ClanRequestError();
    return *clan;
}

/// Sets each member's pointer to the clan. Needed at startup, and after clans have moved in memory.
void Clans::LinkMembers()
{
    for (auto &clan : clans)
        for (auto &[name, member] : clan.Guild.AllMembers)
            if (auto *player = players.Find(name)) {
                player->Clan.Guild = &clan.Guild;
                member.IsOnline = gameServer.Find(*player);
                if (!member.IsOnline)
                    member.LogoutTime = player->LastSeen;
            }
}

void Clans::SendState(const Clan &clan)
{
    for (const auto *player : gameServer.SignedIn())
        if (clan.Has(player->Username))
            SendState(clan, *player);
}

void Clans::SendState(const Clan &clan, const Player &player)
{
    auto state = StateOf(clan.Guild);
    state.EventStates = DescribeEvents(clan, player);
    gameServer.Notify(player, state);
}

Clan &Clans::Add(const std::string &name, Player &leader)
{
    auto &clan = clans.emplace_back();
    clan.Guild.Name = name;
    clan.Guild.PrimaryLanguage = "English";
    AddMember(clan, leader, GuildRank::leader);
    return clan;
}

void Clans::AddMember(Clan &clan, Player &player, GuildRank rank)
{
    RemoveApplications(player);
    clan.Guild.AllMembers.Add(player.Username, {.Rank = rank,
                                                .IsOnline = gameServer.Find(player) != nullptr,
                                                .GameMode = player.GameMode,
                                                .LogoutTime = player.LastSeen});
    player.Clan = {.JoinDate = GameTime::Now(), .Guild = &clan.Guild};
}

void Clans::Join(Clan &clan, Player &player)
{
    AddMember(clan, player);
    clan.AddLogEntry(player.Username, player.Username + " joined the clan.");

    const auto &guild = clan.Guild;
    const auto &member = guild.AllMembers.At(player.Username);
    PlayerJoinedGuildMessage message{
        .PlayerJoining = player.Username, .IsOnline = member.IsOnline, .LogOutTime = member.LogoutTime};
    Notify(clan, message, &player);
    message.GuildName = guild.Name;
    message.Members = guild.AllMembers;
    message.NextQuestGenerationTimestamp = guild.NextQuestGenerationTime;
    message.DailySkillingQuests = guild.DailySkillingQuests;
    message.SkillingContributors = guild.SkillingContributors;
    message.DailyCombatQuests = guild.DailyCombatQuests;
    message.CombatContributors = guild.CombatContributors;
    message.SkillExperiences = guild.SkillExperiences;
    message.OwnedHouseId = guild.HouseId.value_or(Guild::NoHouse);
    message.Vault = guild.Vault.Items;
    message.Gold = double(guild.Vault.Gold);
    message.UnlockedUpgrades = {guild.UnlockedUpgrades.begin(), guild.UnlockedUpgrades.end()};
    message.ClanVaultSpacePurchased = guild.PurchasedClanVaultSlots;
    message.Credits = guild.ClanCredits;
    message.SerializedEventStates = DescribeEvents(clan, player);
    gameServer.Notify(player, message);
}

/// Replaces a player's name in all clans. There is no message for a changed name, so the other members'
/// clients see a member leave, and another one join with the same rank and rights.
void Clans::RenamePlayer(const std::string &oldName, const std::string &newName)
{
    const auto *player = players.Find(newName);
    for (auto &clan : clans) {
        clan.RenamePlayer(oldName, newName);
        if (const auto *member = clan.Guild.AllMembers.Find(newName)) {
            Notify(clan, PlayerLeftGuildMessage{.PlayerName = oldName}, player);
            Notify(clan,
                   PlayerJoinedGuildMessage{.PlayerJoining = newName,
                                            .IsOnline = member->IsOnline,
                                            .LogOutTime = member->LogoutTime},
                   player);
            if (member->Rank != GuildRank::member)
                Notify(clan, GuildMemberPromotedMessage{.PlayerName = newName, .NewRank = member->Rank},
                       player);
            if (member->HasVaultAccess)
                Notify(clan, UpdateGuildVaultAccessMessage{.Username = newName}, player);
        }
        for (const auto &application : clan.Applications)
            if (application.ApplicantName == newName) {
                NotifyAdmins(clan, RemoveGuildApplicationMessage{.PlayerName = oldName});
                NotifyAdmins(clan, AsMessage(application));
            }
    }
}

void Clans::RemoveApplications(const Player &player)
{
    for (auto &clan : clans)
        if (clan.RemoveApplication(player.Username))
            Notify(clan, RemoveGuildApplicationMessage{.PlayerName = player.Username});
}

void Clans::SendApplications(const Clan &clan, const std::string &newAdmin)
{
    const auto *admin = players.Find(newAdmin);
    for (const auto &application : clan.Applications)
        gameServer.Notify(*admin, AsMessage(application));
}

void Clans::RemoveMember(Clan &clan, const std::string &username)
{
    clan.Guild.AllMembers.Remove(username);
    auto *player = players.Find(username);
    if (!player)
        return;
    for (const auto &[itemId, amount] : FindClanItems(player->Inventory))
        player->RemoveItem(itemId, amount);
    player->Clan = {};
    OnLeft(*player);
}

void Clans::Delete(Clan &clan)
{
    Notify(clan, GuildDeletedMessage());
    const auto members = clan.Guild.AllMembers;
    for (const auto &[name, member] : members)
        RemoveMember(clan, name);
    for (auto &player : players.All())
        std::erase_if(player.Clan.Invitations,
                      [&](const auto &invitation) { return invitation.GuildName == clan.Name(); });
    OnDeleted(clan.Name());
    std::erase_if(clans, [&](const Clan &other) { return &other == &clan; });
    LinkMembers();
}

void Clans::OnSigningIn(Player &player, LoginDataMessage &snapshot)
{
    auto *clan = FindByPlayer(player);
    if (!clan) {
        snapshot.GuildInvitations = player.Clan.Invitations;
        return;
    }
    auto &guild = clan->Guild;
    auto &member = guild.AllMembers.At(player.Username);
    // Cancels a requested deletion of the clan when the leader signs in, because the client no longer knows
    // about it. Otherwise the next click on "delete" would count as the confirmation.
    if (member.Rank == GuildRank::leader)
        clan->EarliestDeletion.reset();
    if (!std::exchange(member.IsOnline, true))
        Notify(*clan, GuildMemberLoggedInMessage{.GuildMemberName = player.Username}, &player);
    member.GameMode = player.GameMode;

    snapshot.GuildName = guild.Name;
    snapshot.Members = guild.AllMembers;
    snapshot.ActiveGuildApplications = clan->Applications;
    snapshot.VaultGold = double(guild.Vault.Gold);
    snapshot.GuildHouseId = guild.HouseId.value_or(Guild::NoHouse);
    snapshot.UnlockedUpgrades = {guild.UnlockedUpgrades.begin(), guild.UnlockedUpgrades.end()};
    snapshot.ClanVaultSpacePurchased = guild.PurchasedClanVaultSlots;
}

void Clans::OnSignedOut(const Player &player)
{
    auto *clan = FindByPlayer(player);
    if (!clan)
        return;
    auto &member = clan->Guild.AllMembers.At(player.Username);
    member.IsOnline = false;
    member.LogoutTime = GameTime::Now();
    Notify(*clan, GuildMemberLoggedOutMessage{.GuildMemberName = player.Username});
}

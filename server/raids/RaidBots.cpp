#include "server/raids/RaidBots.h"

#include <algorithm>

using namespace Arguments;

RaidBots::RaidBots(Bots &bots, Console &console, Parties &parties, OpenRaidLobbies &lobbies)
    : bots(bots), console(console), parties(parties)
{
    AddMemberReactions();
    AddLeaderReactions();
    subscriptions.Subscribe(lobbies.OnOpened, [this](const RaidParty &party) {
        auto &applicant = this->bots[BotName::Sunniva];
        if (party.Leader().IsBot() || this->parties.FindByPlayer(applicant.Player))
            return;
        applicant.RunLater([leader = party.Leader().Username](auto &bot) {
            bot.Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = leader});
        });
    });
    subscriptions.Subscribe(lobbies.OnLobbiesRequested, [this](RaidType type) {
        if (openLobbyType && RaidsDatabases::TryGetRaidLevelInfoByRaidType(type))
            KeepLobbyOpen(this->bots[BotName::Halvard], type);
    });
    console.Add("Raids", {"raid BOT invite PLAYER [reckoning | citadel] | apply PLAYER | kick PLAYER | leave",
                          "makes the bot do this in the lobby of a raid", [this](auto &arguments) {
                              return Execute(this->bots.Read(arguments), arguments);
                          }});
}

void RaidBots::AddMemberReactions()
{
    bots.OnMessage<InvitePlayerToRaidsMessage>([](Bot &invited, const auto &invitation) {
        if (invitation.Username != invited.Player.Username) // otherwise it confirms the bot's own invitation
            invited.Send(AcceptRaidInvitationMessage{.Username = invitation.Username});
    });
    bots.OnMessage<AcceptRaidInvitationMessage>([this](Bot &member, const auto &) { GetReady(member); });
    bots.OnMessage<LeaveRaidLobbyMessage>([this](Bot &member, const auto &message) {
        if (message.Username == member.Player.Username) // the bot may be in another party by now
            return;
        LeaveIfOnlyBots(member);
        StartIfReady(member);
    });
    // After a raid, the party gets ready for the next one.
    bots.OnMessage<RaidEndRunMessage>([this](Bot &member, const auto &) { GetReady(member); });
    bots.OnMessage<RaidPartyDefeatedMessage>([this](Bot &member, const auto &) { GetReady(member); });
}

void RaidBots::AddLeaderReactions()
{
    bots.OnMessage<RaidLobbyApplicationReceivedMessage>([](Bot &leader, const auto &application) {
        leader.Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = application.ApplicantUsername});
    });
    bots.OnMessage<MarkRaidMemberReadyMessage>([this](Bot &member, const auto &) { StartIfReady(member); });
    bots.AddHabit("raids", 60, [this] {
        KeepLobbyOpen(bots[BotName::Halvard], openLobbyType.value_or(RaidType::ReckoningOfTheGods));
    });
}

void RaidBots::GetReady(Bot &member)
{
    const auto *party = parties.FindByPlayer<RaidParty>(member.Player);
    if (party && !party->IsLedBy(member.Player) && !party->Find(member.Player)->IsReady)
        member.Send(MarkRaidMemberReadyMessage());
}

void RaidBots::LeaveIfOnlyBots(Bot &bot)
{
    const auto *party = parties.FindByPlayer<RaidParty>(bot.Player);
    if (party && std::ranges::all_of(party->Players(), &Player::IsBot))
        bot.Send(LeaveRaidLobbyMessage());
}

void RaidBots::StartIfReady(Bot &leader)
{
    const auto *party = parties.FindByPlayer<RaidParty>(leader.Player);
    if (party && party->IsLedBy(leader.Player) && party->Members.size() > 1 && party->IsReady())
        leader.Send(StartRaidPhaseMessage());
}

/// Opens a lobby for this type of raid, unless the bot is already in a party with others.
void RaidBots::KeepLobbyOpen(Bot &keeper, RaidType type)
{
    openLobbyType = type;
    const auto *party = parties.FindByPlayer(keeper.Player);
    if (party && party->Members.size() > 1)
        return;
    const auto *raid = parties.FindByPlayer<RaidParty>(keeper.Player);
    if (!raid || raid->Level.RaidType != type)
        keeper.Send(CreateRaidsLobbyMessage{.RaidType = type});
    keeper.Send(OpenRaidLobbyToOtherPlayersMessage());
}

std::string RaidBots::Execute(Bot &bot, std::istream &arguments)
{
    const auto action = Read<std::string>(arguments);
    if (action == "leave") {
        ReadEnd(arguments);
        return bot.Execute(LeaveRaidLobbyMessage());
    }
    const auto &player = console.ReadPlayer(arguments);
    if (action == "invite")
        return Invite(bot, player, arguments);
    ReadEnd(arguments);
    if (action == "kick")
        return bot.Execute(RequestKickRaidGroupMemberMessage{.MemberUsername = player.Username});
    if (action == "apply")
        return bot.Execute(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = player.Username});
    throw Invalid();
}

/// Invites the player to a raid: the one in the arguments, if given, otherwise the one of the bot's lobby.
std::string RaidBots::Invite(Bot &bot, const Player &invited, std::istream &arguments)
{
    const auto *party = parties.FindByPlayer<RaidParty>(bot.Player);
    auto type = party ? party->Level.RaidType : RaidType::ReckoningOfTheGods;
    if (!IsAtEnd(arguments))
        type = ReadChoice<RaidType>(arguments, {{"reckoning", RaidType::ReckoningOfTheGods},
                                                {"citadel", RaidType::GuardiansOfTheCitadel}});
    ReadEnd(arguments);
    if (!party || party->Level.RaidType != type)
        bot.Send(CreateRaidsLobbyMessage{.RaidType = type});
    return bot.Execute(
        InvitePlayerToRaidsMessage{.Username = invited.Username, .RaidType = type, .RequestResponse = true});
}

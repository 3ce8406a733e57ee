#include "server/raids/RaidCompanions.h"

#include <algorithm>

using namespace Words;

RaidCompanions::RaidCompanions(Companions &companions, Console &console, Parties &parties,
                               OpenRaidLobbies &lobbies)
    : companions(companions), console(console), parties(parties)
{
    ComeAlong();
    Lead();
    subscriptions.Follow(lobbies.OnOpened, [this](const RaidParty &party) {
        auto &applicant = this->companions[CompanionName::Sunniva];
        if (party.Leader().IsCompanion || this->parties.FindOf(applicant.Player))
            return;
        applicant.Later([leader = party.Leader().Username](auto &companion) {
            companion.Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = leader});
        });
    });
    subscriptions.Follow(lobbies.OnSought, [this](RaidType type) {
        if (kept && RaidsDatabases::TryGetRaidLevelInfoByRaidType(type))
            KeepLobbyOpen(this->companions[CompanionName::Halvard], type);
    });
    console.Add("Raids",
                {"raid COMPANION invite PLAYER [reckoning | citadel] | apply PLAYER | kick PLAYER | leave",
                 "lets him do that in the lobby of a raid",
                 [this](auto &words) { return Obey(this->companions.Read(words), words); }});
}

void RaidCompanions::ComeAlong()
{
    companions.Answer<InvitePlayerToRaidsMessage>([](Companion &invited, const auto &invitation) {
        if (invitation.Username != invited.Player.Username) // which confirms his own
            invited.Send(AcceptRaidInvitationMessage{.Username = invitation.Username});
    });
    companions.Answer<AcceptRaidInvitationMessage>(
        [this](Companion &member, const auto &) { GetReady(member); });
    companions.Answer<LeaveRaidLobbyMessage>([this](Companion &member, const auto &message) {
        if (message.Username == member.Player.Username) // he may have another party by now
            return;
        PartWithoutPlayers(member);
        StartIfReady(member);
    });
    // After a raid, for the next one
    companions.Answer<RaidEndRunMessage>([this](Companion &member, const auto &) { GetReady(member); });
    companions.Answer<RaidPartyDefeatedMessage>(
        [this](Companion &member, const auto &) { GetReady(member); });
}

void RaidCompanions::Lead()
{
    companions.Answer<RaidLobbyApplicationReceivedMessage>([](Companion &leader, const auto &application) {
        leader.Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = application.ApplicantUsername});
    });
    companions.Answer<MarkRaidMemberReadyMessage>(
        [this](Companion &member, const auto &) { StartIfReady(member); });
    companions.Unasked("raids", 60, [this] {
        KeepLobbyOpen(companions[CompanionName::Halvard], kept.value_or(RaidType::ReckoningOfTheGods));
    });
}

void RaidCompanions::GetReady(Companion &member)
{
    const auto *party = parties.FindOf<RaidParty>(member.Player);
    if (party && !party->IsLedBy(member.Player) && !party->Find(member.Player)->IsReady)
        member.Send(MarkRaidMemberReadyMessage());
}

void RaidCompanions::PartWithoutPlayers(Companion &companion)
{
    const auto *party = parties.FindOf<RaidParty>(companion.Player);
    if (party && std::ranges::all_of(party->Players(), &Player::IsCompanion))
        companion.Send(LeaveRaidLobbyMessage());
}

void RaidCompanions::StartIfReady(Companion &leader)
{
    const auto *party = parties.FindOf<RaidParty>(leader.Player);
    if (party && party->IsLedBy(leader.Player) && party->Members.size() > 1 && party->IsReady())
        leader.Send(StartRaidPhaseMessage());
}

/// Unless he has company by now. Whoever seeks the other raid finds him there from then on.
void RaidCompanions::KeepLobbyOpen(Companion &keeper, RaidType type)
{
    kept = type;
    const auto *party = parties.FindOf(keeper.Player);
    if (party && party->Members.size() > 1)
        return;
    const auto *raid = parties.FindOf<RaidParty>(keeper.Player);
    if (!raid || raid->Level.RaidType != type)
        keeper.Send(CreateRaidsLobbyMessage{.RaidType = type});
    keeper.Send(OpenRaidLobbyToOtherPlayersMessage());
}

std::string RaidCompanions::Obey(Companion &companion, std::istream &words)
{
    const auto deed = Read<std::string>(words);
    if (deed == "leave") {
        ReadEnd(words);
        return companion.Obey(LeaveRaidLobbyMessage());
    }
    const auto &player = console.ReadPlayer(words);
    if (deed == "invite")
        return Invite(companion, player, words);
    ReadEnd(words);
    if (deed == "kick")
        return companion.Obey(RequestKickRaidGroupMemberMessage{.MemberUsername = player.Username});
    if (deed == "apply")
        return companion.Obey(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = player.Username});
    throw Bad();
}

/// To the raid that was named, else to the one in whose lobby he is.
std::string RaidCompanions::Invite(Companion &companion, const Player &invited, std::istream &words)
{
    const auto *party = parties.FindOf<RaidParty>(companion.Player);
    auto type = party ? party->Level.RaidType : RaidType::ReckoningOfTheGods;
    if (!AreOver(words))
        type = ReadChoice<RaidType>(words, {{"reckoning", RaidType::ReckoningOfTheGods},
                                            {"citadel", RaidType::GuardiansOfTheCitadel}});
    ReadEnd(words);
    if (!party || party->Level.RaidType != type)
        companion.Send(CreateRaidsLobbyMessage{.RaidType = type});
    return companion.Obey(
        InvitePlayerToRaidsMessage{.Username = invited.Username, .RaidType = type, .RequestResponse = true});
}

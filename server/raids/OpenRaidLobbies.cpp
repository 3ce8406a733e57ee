/*
 * Lets leaders show their raid lobby to players outside the party, and lets those players apply
 * for a place. The constructor registers the message handlers, which find the lobby through its
 * leader each time. An application is an entry in the lobby's Applicants: Apply adds it, and
 * accepting or declining removes it. Accept then either joins the applicant to the party at once
 * or sends an invitation.
 */
#include "server/raids/OpenRaidLobbies.h"

OpenRaidLobbies::OpenRaidLobbies(GameServer &gameServer, Parties &parties, Players &players,
                                 RaidLobbies &lobbies)
    : gameServer(gameServer), parties(parties), players(players), lobbies(lobbies)
{
    // The constructor's parameters hide the members of the same name, so the handlers reach the
    // members through `this->`.
    gameServer.Handle<OpenRaidLobbyToOtherPlayersMessage>([this](auto &session, const auto &) {
        auto *party = this->lobbies.FindLobbyLedBy(*session.Player);
        if (!party)
            return;
        // Opened before the event is raised, so that subscribers already get an open lobby.
        party->Open();
        OnOpened(*party);
    });
    gameServer.Handle<RequestOpenReckoningOfTheGodsLobbiesMessage>([this](auto &session,
                                                                          const auto &request) {
        OnLobbiesRequested(request.RaidType);
        this->gameServer.Send(session, ReceiveOpenReckoningOfTheGodsLobbiesMessage{
                                           .Lobbies = List(request.RaidType), .RaidType = request.RaidType});
    });
    gameServer.Handle<SendApplicationToRaidLobbyMessage>([this](auto &session, const auto &request) {
        if (Apply(*session.Player, request.RaidLeaderUsername))
            this->gameServer.Send(session, ApplicationToRaidLobbySuccessMessage());
        else
            this->gameServer.Send(session, ApplicationToRaidLobbyFailedMessage());
    });
    gameServer.Handle<AcceptRaidLobbyApplicationMessage>([this](auto &session, const auto &request) {
        if (const auto error = Accept(session, request.ApplicantUsername))
            this->gameServer.Send(session, ErrorMessage{.Error = *error});
    });
    gameServer.Handle<DeclineRaidLobbyApplicationMessage>([this](auto &session, const auto &request) {
        // Nothing happens if the name is unknown or the sender leads no lobby. No answer is sent
        // in either case.
        const auto *applicant = this->players.Find(request.Username);
        if (auto *party = this->lobbies.FindLobbyLedBy(*session.Player); party && applicant)
            party->Applicants.erase(applicant);
    });
}

std::vector<OpenRaidLobby> OpenRaidLobbies::List(RaidType type)
{
    std::vector<OpenRaidLobby> open;
    // Lobbies whose raid is already running are left out, even if they are still open.
    for (const auto *party : parties.All<RaidParty>())
        if (party->Level.RaidType == type && party->IsOpen() && !lobbies.IsInRun(*party))
            open.push_back({.LeaderUsername = party->Leader().Username,
                            .Members = std::uint8_t(party->Members.size()),
                            .LastBroadcastMinutesAgo = party->MinutesSinceOpening()});
    return open;
}

bool OpenRaidLobbies::Apply(Player &applicant, const std::string &leaderName)
{
    const auto *leader = players.Find(leaderName);
    auto *party = leader ? lobbies.FindLobbyLedBy(*leader) : nullptr;
    // An unknown leader leads to a null party, so `leader` can be dereferenced once this check has
    // passed. The applicant gets the same failure message for each of these reasons.
    if (!party || !party->IsOpen() || party->Excluded.contains(&applicant) || !applicant.IsVerified ||
        applicant.GameMode == GameMode::Ironman || lobbies.IsRaiding(applicant))
        return false;
    party->Applicants.insert(&applicant);
    gameServer.Notify(*leader, RaidLobbyApplicationReceivedMessage{.ApplicantUsername = applicant.Username});
    return true;
}

/// Accepts an application, unless the applicant has joined another party since. An applicant who has started
/// a fight or an event gets an invitation instead, so that the client asks the player first.
std::optional<ErrorType> OpenRaidLobbies::Accept(GameServer::Session &session, const std::string &username)
{
    auto &leader = *session.Player;
    auto *party = lobbies.FindLobbyLedBy(leader);
    auto *applicant = players.Find(username);
    // The application is erased within this condition, so it is used up even if a later check
    // fails. For example, accepting for a full party returns GroupIsFull, and accepting the same
    // application again returns ApplicationExpired.
    if (!party || !applicant || party->Applicants.erase(applicant) == 0 || !gameServer.Find(*applicant))
        return ErrorType::ApplicationExpired;
    if (party->IsFull())
        return ErrorType::GroupIsFull;
    // Whatever error Join returns, the leader is told that the application has expired.
    if (!lobbies.IsBusy(*applicant))
        return lobbies.Join(*party, *applicant) ? std::optional(ErrorType::ApplicationExpired) : std::nullopt;
    const auto error = lobbies.Invite(leader, username, true);
    if (!error)
        gameServer.Send(session, InvitePlayerToRaidsMessage{.Username = leader.Username,
                                                            .RaidType = party->Level.RaidType});
    return error;
}

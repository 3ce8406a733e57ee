#pragma once

#include <algorithm>

#include "server/GameServer.h"
#include "server/account/SignIn.h"
#include "server/clan/Clan.h"

/// Thrown by the handler of a clan request before it has changed anything. The client gets `Response` if it
/// is set, otherwise `Error`.
struct ClanRequestError {
    ErrorType Error = ErrorType::GenericFailure;
    std::optional<GuildActionResponse> Response;
    std::string PlayerName;

    ClanRequestError() = default;
    ClanRequestError(ErrorType error) : Error(error) {}
    ClanRequestError(GuildActionResponse response, std::string playerName = "")
        : Response(response), PlayerName(std::move(playerName))
    {
    }
};

/// The right that a member needs for a request.
enum class ClanRight { Member, Admin, Leader };

/// All clans on the server and their members. Every change to a clan must be sent to its members immediately,
/// because each client keeps its own copy of the clan.
class Clans
{
public:
    /// Raised when a player is no longer a member. The client has already been notified.
    Event<Player &> OnLeft;
    /// Raised with the name of a deleted clan, so that a new clan with the same name does not inherit its
    /// data.
    Event<const std::string &> OnDeleted;
    /// Returns the state of the clan's events for a player, in the format that the client receives. Set by
    /// `ClanEvents`.
    std::function<std::string(const Clan &, const Player &)> DescribeEvents = [](auto &, auto &) {
        return "";
    };

    Clans(World &world, Players &players, GameServer &gameServer, SignIn &signIn);

    std::deque<Clan> &All() { return clans; }
    /// Ignores letter case. Returns `nullptr` if there is no such clan.
    Clan *Find(std::string_view name);
    Clan *FindByPlayer(const Player &player);

    /// Returns the player's clan. Throws ClanRequestError if the player has no clan or lacks the right.
    Clan &GetClanWithRight(const Player &player, ClanRight right);
    /// Handles a request that only members with this right may send. Calls `handler(clan, player, message)`.
    template<AnyMessage Message, class Handler>
    void Handle(ClanRight right, Handler handler)
    {
        HandleFromAnyPlayer<Message>([this, right, handler](Player &player, const Message &message) {
            handler(GetClanWithRight(player, right), player, message);
        });
    }
    /// Handles a request that players without a clan may send, too. Calls `handler(player, message)`.
    template<AnyMessage Message, class Handler>
    void HandleFromAnyPlayer(Handler handler)
    {
        gameServer.Handle<Message>([this, handler](GameServer::Session &session, const Message &message) {
            try {
                handler(*session.Player, message);
            } catch (const ClanRequestError &error) {
                SendError(session, error);
            }
        });
    }

    /// Notifies all members who are signed in. `except` is not notified.
    void Notify(const Clan &clan, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (auto *player : gameServer.SignedIn())
            if (player != except && clan.Has(player->Username))
                gameServer.Notify(*player, message);
    }
    /// Sends the invitation to all other members who are signed in. Throws ClanRequestError if there are
    /// none.
    void Invite(const Clan &clan, const Player &inviter, const AnyMessage auto &invitation)
    {
        const auto online = gameServer.SignedIn();
        if (std::ranges::none_of(online, [&](const Player *player) {
                return player != &inviter && clan.Has(player->Username);
            }))
            throw ClanRequestError(ErrorType::NoGuildMembersAvailable);
        Notify(clan, invitation, &inviter);
    }
    void NotifyAdmins(const Clan &clan, const AnyMessage auto &message)
    {
        for (auto *player : gameServer.SignedIn())
            if (clan.HasAdmin(player->Username))
                gameServer.Notify(*player, message);
    }

    /// Sends all applications to a new deputy or leader, because ordinary members do not receive them.
    void SendApplications(const Clan &clan, const std::string &newAdmin);

    /// Sends the clan's state to its members. Clients also request it whenever they open the clan page.
    void SendState(const Clan &clan);

    /// Creates a clan with the leader as its only member. Nobody is notified.
    Clan &Add(const std::string &name, Player &leader);
    /// Adds a player who has no clan, and removes the player's applications. Nobody is notified of the new
    /// member.
    void AddMember(Clan &clan, Player &player, GuildRank rank = {});
    /// Adds a player who has no clan, and notifies the player and the members.
    void Join(Clan &clan, Player &player);
    /// Removes the member, and takes away the items that belong to the clan.
    void RemoveMember(Clan &clan, const std::string &username);
    void Delete(Clan &clan);

private:
    void SendError(const GameServer::Session &session, const ClanRequestError &error);
    void SendState(const Clan &clan, const Player &player);
    void LinkMembers();
    void RenamePlayer(const std::string &oldName, const std::string &newName);
    void RemoveApplications(const Player &player);
    void OnSigningIn(Player &player, LoginDataMessage &snapshot);
    void OnSignedOut(const Player &player);

    Players &players;
    GameServer &gameServer;
    std::deque<Clan> &clans;
    Subscriptions subscriptions;
};

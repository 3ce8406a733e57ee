#pragma once

#include <algorithm>

#include "server/GameServer.h"
#include "server/account/SignIn.h"
#include "server/clan/Clan.h"
#include "server/party/RewardDelivery.h"

/// Thrown by a clan's request before it has changed anything. The player is told a result, or else the error.
struct ClanRequestError {
    ErrorType Error = ErrorType::GenericFailure;
    std::optional<GuildActionResponse> Response;
    std::string AssociatedPlayer;

    ClanRequestError() = default;
    ClanRequestError(ErrorType error) : Error(error) {}
    ClanRequestError(GuildActionResponse response, std::string associatedPlayer = "")
        : Response(response), AssociatedPlayer(std::move(associatedPlayer))
    {
    }
};

/// Who may make a request.
enum class ClanRight { Member, Admin, Leader };

/// All clans of the practice server, and who belongs to them. Whoever changes one tells its members in the
/// same step, so that client and server compute alike whatever comes next.
class Clans
{
public:
    /// He is no member any more, and his client knows it.
    Event<Player &> OnLeft;
    /// Whoever founds one of the same name begins anew.
    Event<const std::string &> OnDeleted;
    /// What a player is told of his clan's events. Empty until somebody knows.
    std::function<std::string(const Clan &, const Player &)> DescribeEvents = [](auto &, auto &) {
        return "";
    };

    Clans(World &world, Players &players, GameServer &gameServer, SignIn &signIn,
          RewardDelivery &rewardDelivery);

    std::deque<Clan> &All() { return clans; }
    /// In any letter case; null when there is none.
    Clan *Find(std::string_view name);
    Clan *FindByPlayer(const Player &player);

    /// The player's own. Refuses whoever has none, or not that right in it.
    Clan &GetClanWithRight(const Player &player, ClanRight right);
    /// Handles a request that only a member with that right may make: `work(clan, player, message)`.
    template<AnyMessage Message, class Work>
    void Handle(ClanRight right, Work work)
    {
        HandleAny<Message>([this, right, work](Player &player, const Message &message) {
            work(GetClanWithRight(player, right), player, message);
        });
    }
    /// One that needs no clan: `work(player, message)`.
    template<AnyMessage Message, class Work>
    void HandleAny(Work work)
    {
        gameServer.Handle<Message>([this, work](GameServer::Session &session, const Message &message) {
            try {
                work(*session.Player, message);
            } catch (const ClanRequestError &refusal) {
                Refuse(session, refusal);
            }
        });
    }

    /// Tells all members who are signed in, except that one.
    void Notify(const Clan &clan, const AnyMessage auto &message, const Player *except = nullptr)
    {
        for (auto *player : gameServer.SignedIn())
            if (player != except && clan.Has(player->Username))
                gameServer.Notify(*player, message);
    }
    /// Tells all others who are here. Refuses it when there is nobody.
    void Invite(const Clan &clan, const Player &inviter, const AnyMessage auto &invitation)
    {
        const auto here = gameServer.SignedIn();
        if (std::ranges::none_of(
                here, [&](const Player *player) { return player != &inviter && clan.Has(player->Username); }))
            throw ClanRequestError(ErrorType::NoGuildMembersAvailable);
        Notify(clan, invitation, &inviter);
    }
    void NotifyAdmins(const Clan &clan, const AnyMessage auto &message)
    {
        for (auto *player : gameServer.SignedIn())
            if (clan.HasAdmin(player->Username))
                gameServer.Notify(*player, message);
    }

    /// Members hear of none, so whoever may answer them from now on has to catch up.
    void SendApplications(const Clan &clan, const std::string &newAdmin);

    /// What its page asks for each time that it is opened.
    void SendState(const Clan &clan);

    /// With its leader as the only member. Tells nobody.
    Clan &Add(const std::string &name, Player &leader);
    /// Puts a player who has no clan into this one, and ends his applications. He and its members are not
    /// told.
    void AddMember(Clan &clan, Player &player, GuildRank rank = {});
    /// The same, and tells them.
    void Join(Clan &clan, Player &player);
    /// He is no member any more, and loses what circulates only within the clan.
    void RemoveMember(Clan &clan, const std::string &username);
    /// The same, when others have decided it. The player is told now or after the next sign-in.
    void Expel(Clan &clan, const std::string &username, const AnyMessage auto &farewell)
    {
        RemoveMember(clan, username);
        if (const auto *player = players.Find(username))
            rewardDelivery.Keep(*player, farewell);
    }
    void Delete(Clan &clan);

private:
    void Refuse(const GameServer::Session &session, const ClanRequestError &refusal);
    void SendState(const Clan &clan, const Player &player);
    void Link();
    void Rename(const std::string &before, const std::string &now);
    void ForgetApplications(const Player &player);
    void OnSigningIn(Player &player, LoginDataMessage &snapshot);
    void OnSignedOut(const Player &player);

    Players &players;
    GameServer &gameServer;
    RewardDelivery &rewardDelivery;
    std::deque<Clan> &clans;
    Subscriptions subscriptions;
};

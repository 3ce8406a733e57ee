#include "server/combat/GroupBots.h"

#include <algorithm>

#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"

using namespace Arguments;

namespace
{
/// Returns a monster that every player can fight, without a key or an assignment.
const JobTask &FindEasiestMonster()
{
    return *TaskDatabase::FindTaskIf(TaskType::Combat, [](const JobTask &monster) {
        return monster.CanBeTeamed && !monster.Disabled && !monster.RequireExterminatingTask &&
               monster.ItemIdRequired <= 0;
    });
}

const JobTask &ReadMonster(std::istream &arguments)
{
    const auto name = ReadName(arguments);
    if (const auto *monster =
            TaskDatabase::FindTaskIf(TaskType::Combat, [&](const auto &task) { return task.Name == name; }))
        return *monster;
    throw std::invalid_argument("There is no monster " + name);
}
} // namespace

GroupBots::GroupBots(Bots &bots, Console &console, Parties &parties, OpenLobbies &lobbies)
    : bots(bots), console(console), parties(parties)
{
    AddMemberReactions();
    AddLeaderReactions();
    openedLobbies = lobbies.OnOpened.Subscribe([this](const CombatGroup &group) {
        auto &applicant = this->bots[BotName::Sunniva];
        if (group.Leader().IsBot() || this->parties.FindByPlayer(applicant.Player))
            return;
        applicant.RunLater([leader = group.Leader().Username, taskId = group.Monster.TaskId](auto &bot) {
            bot.Send(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = leader,
                                               .TaskId = std::uint8_t(taskId)});
        });
    });
    console.Add("Fights", {"group BOT invite PLAYER [MONSTER] | apply PLAYER | kick PLAYER | leave",
                           "makes the bot do this in the lobby of a group fight", [this](auto &arguments) {
                               return Execute(this->bots.Read(arguments), arguments);
                           }});
}

void GroupBots::AddMemberReactions()
{
    bots.OnMessage<ReceiveCombatTeamInvitationMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(AcceptCombatTeamInvitationMessage{.Username = invited.Player.Username,
                                                       .TeamLeaderUsername = invitation.FromUsername});
    });
    bots.OnMessage<InformNewMemberOfExistinGroupMembersMessage>([this](Bot &member, const auto &) {
        const auto *group = parties.FindByPlayer<CombatGroup>(member.Player);
        if (group && !group->Find(member.Player)->IsReady)
            member.Send(ReadyForCombatMessage());
    });
    bots.OnMessage<PlayerLeftCombatLobbyMessage>([this](Bot &member, const auto &) {
        LeaveIfOnlyBots(member);
        StartIfReady(member);
    });
    bots.OnMessage<PlayerLeftGroupCombatMessage>(
        [this](Bot &member, const auto &) { LeaveIfOnlyBots(member); });
}

void GroupBots::AddLeaderReactions()
{
    bots.OnMessage<ReceiveApplicationToCombatLobbyMessage>([](Bot &leader, const auto &application) {
        leader.Send(AcceptCombatLobbyApplicationMessage{.Applicant = application.Applicant});
    });
    bots.OnMessage<ReadyForCombatMessage>([this](Bot &member, const auto &) { StartIfReady(member); });
    bots.AddHabit("groups", 60, [this] { KeepLobbyOpen(bots[BotName::Eskil]); });
}

void GroupBots::LeaveIfOnlyBots(Bot &bot)
{
    const auto *group = parties.FindByPlayer<CombatGroup>(bot.Player);
    if (group && std::ranges::all_of(group->Players(), &Player::IsBot))
        bot.Send(LeaveCombatLobbyMessage());
}

void GroupBots::StartIfReady(Bot &leader)
{
    const auto *group = parties.FindByPlayer<CombatGroup>(leader.Player);
    if (group && group->IsLedBy(leader.Player) && group->Members.size() > 1 && group->IsReady())
        leader.Send(StartCombatMessage{.TaskId = group->Monster.TaskId});
}

void GroupBots::KeepLobbyOpen(Bot &keeper)
{
    const auto *party = parties.FindByPlayer(keeper.Player);
    if (party && party->Members.size() > 1)
        return;
    if (!party)
        keeper.Send(CreateCombatTeamMessage{.TaskId = FindEasiestMonster().TaskId});
    keeper.Send(OpenUpCombatLobbyMessage());
}

std::string GroupBots::Execute(Bot &bot, std::istream &arguments)
{
    const auto action = Read<std::string>(arguments);
    if (action == "leave") {
        ReadEnd(arguments);
        return bot.Execute(LeaveCombatLobbyMessage());
    }
    const auto &player = console.ReadPlayer(arguments);
    if (action == "invite")
        return Invite(bot, player, arguments);
    ReadEnd(arguments);
    if (action == "kick")
        return bot.Execute(RequestKickCombatGroupMemberMessage{.MemberUsername = player.Username});
    if (action != "apply")
        throw Invalid();
    const auto *group = parties.FindByPlayer<CombatGroup>(player);
    if (!group)
        throw std::invalid_argument(player.Username + " is not in a group");
    return bot.Execute(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = player.Username,
                                                 .TaskId = std::uint8_t(group->Monster.TaskId)});
}

/// Invites the player to fight a monster: the one in the arguments, if given, otherwise the one of the bot's
/// lobby.
std::string GroupBots::Invite(Bot &bot, const Player &invited, std::istream &arguments)
{
    const auto *group = parties.FindByPlayer<CombatGroup>(bot.Player);
    const auto &monster = !IsAtEnd(arguments) ? ReadMonster(arguments)
                          : group             ? group->Monster
                                              : FindEasiestMonster();
    ReadEnd(arguments);
    if (!group || &group->Monster != &monster)
        bot.Send(CreateCombatTeamMessage{.TaskId = monster.TaskId});
    return bot.Execute(SendCombatTeamInvitationMessage{.ToUsername = invited.Username});
}

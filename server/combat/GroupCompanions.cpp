#include "server/combat/GroupCompanions.h"

#include <algorithm>

#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"

using namespace Words;

namespace
{
/// Anybody can fight it at once.
const JobTask &EasiestMonster()
{
    return *TaskDatabase::FindTaskIf(TaskType::Combat, [](const JobTask &monster) {
        return monster.CanBeTeamed && !monster.Disabled && !monster.RequireExterminatingTask &&
               monster.ItemIdRequired <= 0;
    });
}

const JobTask &ReadMonster(std::istream &words)
{
    const auto name = ReadName(words);
    if (const auto *monster =
            TaskDatabase::FindTaskIf(TaskType::Combat, [&](const auto &task) { return task.Name == name; }))
        return *monster;
    throw std::invalid_argument("There is no monster " + name);
}
} // namespace

GroupCompanions::GroupCompanions(Companions &companions, Console &console, Parties &parties,
                                 OpenLobbies &lobbies)
    : companions(companions), console(console), parties(parties)
{
    ComeAlong();
    Lead();
    openings = lobbies.OnOpened.Subscribe([this](const CombatGroup &group) {
        auto &applicant = this->companions[CompanionName::Sunniva];
        if (group.Leader().IsCompanion || this->parties.FindOf(applicant.Player))
            return;
        applicant.Later([leader = group.Leader().Username, taskId = group.Monster.TaskId](auto &companion) {
            companion.Send(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = leader,
                                                     .TaskId = std::uint8_t(taskId)});
        });
    });
    console.Add("Fights", {"group COMPANION invite PLAYER [MONSTER] | apply PLAYER | kick PLAYER | leave",
                           "lets him do that in the lobby of a group fight",
                           [this](auto &words) { return Obey(this->companions.Read(words), words); }});
}

void GroupCompanions::ComeAlong()
{
    companions.Answer<ReceiveCombatTeamInvitationMessage>([](Companion &invited, const auto &invitation) {
        invited.Send(AcceptCombatTeamInvitationMessage{.Username = invited.Player.Username,
                                                       .TeamLeaderUsername = invitation.FromUsername});
    });
    companions.Answer<InformNewMemberOfExistinGroupMembersMessage>([this](Companion &member, const auto &) {
        const auto *group = parties.FindOf<CombatGroup>(member.Player);
        if (group && !group->Find(member.Player)->IsReady)
            member.Send(ReadyForCombatMessage());
    });
    companions.Answer<PlayerLeftCombatLobbyMessage>([this](Companion &member, const auto &) {
        PartWithoutPlayers(member);
        StartIfReady(member);
    });
    companions.Answer<PlayerLeftGroupCombatMessage>(
        [this](Companion &member, const auto &) { PartWithoutPlayers(member); });
}

void GroupCompanions::Lead()
{
    companions.Answer<ReceiveApplicationToCombatLobbyMessage>([](Companion &leader, const auto &application) {
        leader.Send(AcceptCombatLobbyApplicationMessage{.Applicant = application.Applicant});
    });
    companions.Answer<ReadyForCombatMessage>(
        [this](Companion &member, const auto &) { StartIfReady(member); });
    companions.Unasked("groups", 60, [this] { KeepLobbyOpen(companions[CompanionName::Eskil]); });
}

void GroupCompanions::PartWithoutPlayers(Companion &companion)
{
    const auto *group = parties.FindOf<CombatGroup>(companion.Player);
    if (group && std::ranges::all_of(group->Players(), &Player::IsCompanion))
        companion.Send(LeaveCombatLobbyMessage());
}

void GroupCompanions::StartIfReady(Companion &leader)
{
    const auto *group = parties.FindOf<CombatGroup>(leader.Player);
    if (group && group->IsLedBy(leader.Player) && group->Members.size() > 1 && group->IsReady())
        leader.Send(StartCombatMessage{.TaskId = group->Monster.TaskId});
}

void GroupCompanions::KeepLobbyOpen(Companion &keeper)
{
    const auto *party = parties.FindOf(keeper.Player);
    if (party && party->Members.size() > 1)
        return;
    if (!party)
        keeper.Send(CreateCombatTeamMessage{.TaskId = EasiestMonster().TaskId});
    keeper.Send(OpenUpCombatLobbyMessage());
}

std::string GroupCompanions::Obey(Companion &companion, std::istream &words)
{
    const auto deed = Read<std::string>(words);
    if (deed == "leave") {
        ReadEnd(words);
        return companion.Obey(LeaveCombatLobbyMessage());
    }
    const auto &player = console.ReadPlayer(words);
    if (deed == "invite")
        return Invite(companion, player, words);
    ReadEnd(words);
    if (deed == "kick")
        return companion.Obey(RequestKickCombatGroupMemberMessage{.MemberUsername = player.Username});
    if (deed != "apply")
        throw Bad();
    const auto *group = parties.FindOf<CombatGroup>(player);
    if (!group)
        throw std::invalid_argument(player.Username + " is in no group");
    return companion.Obey(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = player.Username,
                                                    .TaskId = std::uint8_t(group->Monster.TaskId)});
}

/// To the monster that was named, else to the one whose lobby he is in.
std::string GroupCompanions::Invite(Companion &companion, const Player &invited, std::istream &words)
{
    const auto *group = parties.FindOf<CombatGroup>(companion.Player);
    const auto &monster = !AreOver(words) ? ReadMonster(words) : group ? group->Monster : EasiestMonster();
    ReadEnd(words);
    if (!group || &group->Monster != &monster)
        companion.Send(CreateCombatTeamMessage{.TaskId = monster.TaskId});
    return companion.Obey(SendCombatTeamInvitationMessage{.ToUsername = invited.Username});
}

#include "server/pets/Pets.h"

#include "data/pets/PetDatabase.h"
#include "data/pets/PetTasks.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "server/pets/PetTaskCycles.h"

namespace
{
/// Returns the experience of the player's pets, for each skill in which the player owns a pet or has trained
/// one.
ReceivePetsInfoMessage DescribePets(const Player &player)
{
    ReceivePetsInfoMessage message;
    for (const auto &[skill, itemId] : PetDatabase::PetItemIds)
        if (player.Pets.BySkill.Contains(skill) || PetDatabase::PetOfSkillTypeIsOwned(skill, player))
            message.PetInfos.push_back({skill, float(player.Pets.Of(skill))});
    return message;
}

std::optional<ErrorType> FindStartError(const Player &player, const StartPetTaskMessage &request)
{
    const auto *task = PetTasks::FindTask(request.Skill, request.TaskId);
    if (!task || PetTasks::GetCycleTimeMs(*task) <= 0 || !task->PetCanAfford(1, player) ||
        player.Pets.GetLevel(request.Skill) < task->LevelRequirement ||
        !PetDatabase::PetOfSkillTypeIsOwned(request.Skill, player))
        return ErrorType::GenericFailure;
    if (task->GetProduct() && task->ItemAmount > 0 && !player.CanAddItem(task->ItemReward, task->ItemAmount))
        return ErrorType::InventoryTooFull;
    return std::nullopt;
}
} // namespace

Pets::Pets(GameServer &gameServer, SignIn &signIn, OfflineCatchUp &offlineCatchUp, const Tasks &tasks,
           Random &random, Console &console)
    : gameServer(gameServer), tasks(tasks), random(random)
{
    gameServer.Handle<RequestPetsInfoMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(session, DescribePets(*session.Player));
    });
    gameServer.Handle<StartPetTaskMessage>(
        [this](auto &session, const auto &request) { Start(session, request); });
    gameServer.Handle<UpgradeEquippedPetMessage>([this](auto &session, const auto &) { Upgrade(session); });
    subscriptions.Subscribe(offlineCatchUp.OnCatchUp, std::bind_front(&Pets::CatchUp, this));
    subscriptions.Subscribe(signIn.OnSigningIn, std::bind_front(&Pets::Resume, this));
    subscriptions.Subscribe(gameServer.OnSignedOut, [this](Player &player) { running.erase(&player); });
    console.Add("Pets", {"pet PLAYER SKILL LEVEL", "sets the level of the player's pet for this skill",
                         [this, &console](auto &arguments) {
                             return SetLevel(console.ReadPlayer(arguments), arguments);
                         }});
}

void Pets::Start(const GameServer::Session &session, const StartPetTaskMessage &request)
{
    auto &player = *session.Player;
    const auto &current = player.PetTask;
    if (current && current->Skill == request.Skill && current->TaskId == request.TaskId) {
        player.PetTask.reset();
        running.erase(&player);
        return gameServer.Send(session, CancelPetTaskMessage());
    }
    if (const auto reason = FindStartError(player, request))
        return gameServer.Send(session, ErrorMessage{.Error = *reason});
    player.PetTask = PlayerPetTask{request.Skill, request.TaskId};
    gameServer.Send(session, request);
    running[&player].Start(RunCycles(player));
}

void Pets::Upgrade(const GameServer::Session &session)
{
    auto &player = *session.Player;
    const auto *next = PetDatabase::GetNextTierOfEquippedPet(player);
    if (!next || !next->CanUpgrade(player))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    player.Equipment.PutOn(ItemDatabase::GetItem(next->PetItemId));
    for (const auto &[itemId, amount] : next->Costs)
        player.RemoveItem(itemId, amount);
    gameServer.Send(session, UpgradeEquippedPetMessage());
}

void Pets::CatchUp(Player &player, double seconds, LoginDataMessage &snapshot)
{
    if (const auto *task = PetTaskCycles::FindActiveTask(player))
        PetTaskCycles::CatchUp(player, seconds / CycleSeconds(*task), random, snapshot);
}

void Pets::Resume(Player &player, LoginDataMessage &snapshot)
{
    running.erase(&player); // the player may have signed in on another device
    if (!PetTaskCycles::FindActiveTask(player)) {
        player.PetTask.reset();
        return;
    }
    snapshot.ActivePetSkill = player.PetTask->Skill;
    snapshot.PetTaskId = std::uint8_t(player.PetTask->TaskId);
    running[&player].Start(RunCycles(player));
}

Routine<> Pets::RunCycles(Player &player)
{
    while (const auto *task = PetTaskCycles::FindActiveTask(player)) {
        player.LastSeen = GameTime::Now(); // otherwise the last cycle could count again as offline progress
        co_await Clock::Seconds(CycleSeconds(*task));
        if (!PetTaskCycles::FindActiveTask(player))
            break;
        const auto [report, fits] = PetTaskCycles::Complete(player, *task, random);
        gameServer.Notify(player, report);
        if (report.StopTask)
            player.PetTask.reset();
        if (!fits)
            break;
    }
    if (std::exchange(player.PetTask, std::nullopt))
        gameServer.Notify(player, CancelPetTaskMessage());
}

double Pets::CycleSeconds(const JobTask &task) const
{
    return double(PetTasks::GetCycleTimeMs(task)) / 1000 / tasks.Speed;
}

std::string Pets::SetLevel(Player &player, std::istream &arguments)
{
    const auto skill = Arguments::ReadSkill(arguments);
    const int level = Arguments::ReadBetween(arguments, 1, SettingsDatabase::SharedSettings().MaxSkillLevel);
    Arguments::ReadEnd(arguments);
    if (!PetDatabase::PetItemIds.Contains(skill))
        throw std::invalid_argument(EnumName(skill) + " has no pet");
    player.Pets.BySkill.Set(skill, SkillManager::GetExperienceForLevel(level));
    gameServer.Notify(player, DescribePets(player));
    return player.Username + "'s pet for " + EnumName(skill) + " has level " + std::to_string(level);
}

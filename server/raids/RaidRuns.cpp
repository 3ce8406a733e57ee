#include "server/raids/RaidRuns.h"

#include <algorithm>

#include "base/Log.h"
#include "data/items/ItemDatabase.h"
#include "messages/MessageType.h"

using namespace Arguments;

RaidRuns::RaidRuns(GameServer &gameServer, ClanCups &cups, Random &random, Console &console)
    : gameServer(gameServer), cups(cups), random(random),
      signOuts(gameServer.OnSignedOut.Subscribe([this](const Player &player) { Leave(player); }))
{
    AddRaidHandlers(gameServer);
    // Gives silent clients two more minutes to respond, because a disconnected player cannot return to the
    // raid.
    gameServer.GetExtraTimeoutSeconds = [this](const Player &player) { return IsInRun(player) ? 120 : 0; };
    gameServer.Forbid(
        {MessageType::StartTaskMessage, MessageType::StartQuestMessage}, [this](const Player &player) {
            return IsInRun(player) ? std::optional(ErrorType::CantDoThatWhileInRaid) : std::nullopt;
        });
    console.Add("Raids",
                {"raidrun PLAYER battle | win | lose | item ITEM [AMOUNT]",
                 "in the player's raid: starts the battle, wins or loses it, or puts an item into the vault",
                 [this, &console](auto &arguments) { return Execute(arguments, console); }});
}

void RaidRuns::AddRaidHandlers(GameServer &gameServer)
{
    gameServer.Handle<RaidPlayerStartPrepActivityMessage>([this](auto &session, const auto &request) {
        if (auto *run = FindByPlayer(*session.Player))
            run->StartTask(*session.Player, request.TaskType, request.AdditionalTaskInfo);
    });
    gameServer.Handle<RaidPlayerEndPrepActivityMessage>([this](auto &session, const auto &) {
        if (auto *run = FindByPlayer(*session.Player))
            run->EndTask(*session.Player);
    });
    const auto useItem = [this, &gameServer](auto &session, int itemId, auto use) {
        auto *run = FindByPlayer(*session.Player);
        const auto *item = ItemDatabase::FindItem(itemId);
        if (run && !(item && (run->*use)(*session.Player, *item)))
            gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    };
    gameServer.Handle<InteractWithRaidVaultItemMessage>([useItem](auto &session, const auto &request) {
        useItem(session, request.ItemId, &RaidRun::UseItem);
    });
    gameServer.Handle<RaidPlayerUnequippedItemMessage>([useItem](auto &session, const auto &request) {
        useItem(session, request.ItemId, &RaidRun::TakeOff);
    });
}

void RaidRuns::Begin(const std::vector<Player *> &party, RaidType type)
{
    const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type);
    if (!level || party.empty())
        return Log::Error("Cannot start a raid: the type is unknown, or there are no players");
    std::erase_if(runs, [](const auto &run) { return run->IsOver(); });
    for (auto *player : party)
        gameServer.OnActivityStarted(*player);
    runs.push_back(std::make_unique<RaidRun>(gameServer, cups, random, *level, party, Speed));
    runs.back()->Begin();
}

RaidRun *RaidRuns::FindByPlayer(const Player &player)
{
    for (const auto &run : runs)
        if (!run->IsOver() && run->Find(player))
            return run.get();
    return nullptr;
}

void RaidRuns::Leave(const Player &player)
{
    if (auto *run = FindByPlayer(player))
        run->Leave(player);
}

std::string RaidRuns::Execute(std::istream &arguments, Console &console)
{
    const auto &player = console.ReadPlayer(arguments);
    auto *run = FindByPlayer(player);
    if (!run)
        throw std::invalid_argument(player.Username + " is not in a raid");
    const auto action = Read<std::string>(arguments);
    if (action == "item") {
        const auto &item = ReadItem(arguments);
        const int amount = ReadAmount(arguments);
        ReadEnd(arguments);
        run->Give(item, amount);
        return "The item is in the vault";
    }
    ReadEnd(arguments);
    const bool begins = action == "battle";
    if (!begins && action != "win" && action != "lose")
        throw Invalid();
    if (begins != run->Nodes().IsPreparation())
        throw std::invalid_argument(begins ? "The battle has begun already" : "The battle has not begun yet");
    if (begins)
        run->EndPreparation();
    else
        run->DecideBattle(action == "win");
    return "Done";
}

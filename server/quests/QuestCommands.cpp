#include "server/quests/QuestCommands.h"

#include "data/quests/QuestDatabase.h"

namespace
{
const QuestEntryInfo &ReadQuest(std::istream &arguments)
{
    const auto type = Arguments::ReadEnum<QuestType>(arguments);
    if (const auto *quest = QuestDatabase::TryLoadQuestByType(type))
        return *quest;
    throw std::invalid_argument("The game data has no quest " + EnumName(type));
}

/// Reads the arguments `[daily|weekly] [COUNT]`, which are both optional. `COUNT` is how often the player has
/// to do what the quest requires.
std::pair<QuestPeriodType, std::optional<int>> ReadPeriodAndCount(std::istream &arguments)
{
    auto period = QuestPeriodType::Daily;
    if (!Arguments::IsAtEnd(arguments) && !std::isdigit((arguments >> std::ws).peek()))
        period = Arguments::ReadChoice<QuestPeriodType>(
            arguments, {{"daily", QuestPeriodType::Daily}, {"weekly", QuestPeriodType::Weekly}});
    if (Arguments::IsAtEnd(arguments))
        return {period, std::nullopt};
    const int count = Arguments::ReadAmount(arguments);
    Arguments::ReadEnd(arguments);
    return {period, count};
}

std::string Put(Quests &quests, Player &player, std::istream &arguments)
{
    const auto &quest = ReadQuest(arguments);
    const auto [period, count] = ReadPeriodAndCount(arguments);
    quests.Put(player, period, quest, count);
    return player.Username + " has the quest " + EnumName(quest.QuestType);
}

std::string Finish(Quests &quests, Player &player, std::istream &arguments)
{
    const auto &quest = ReadQuest(arguments);
    Arguments::ReadEnd(arguments);
    if (!quests.Complete(player, quest.QuestType))
        throw std::invalid_argument(player.Username + " has no such quest in progress");
    return player.Username + " has finished " + EnumName(quest.QuestType);
}
} // namespace

void AddQuestCommands(Console &console, Quests &quests)
{
    console.Add("Quests",
                {"quest PLAYER TYPE [daily|weekly] [COUNT]", "gives the player a quest, for today by default",
                 [&](auto &arguments) { return Put(quests, console.ReadPlayer(arguments), arguments); }});
    console.Add("Quests",
                {"finish PLAYER TYPE", "completes one of the player's quests",
                 [&](auto &arguments) { return Finish(quests, console.ReadPlayer(arguments), arguments); }});
}

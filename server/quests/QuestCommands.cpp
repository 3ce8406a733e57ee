#include "server/quests/QuestCommands.h"

#include "data/quests/QuestDatabase.h"

namespace
{
const QuestEntryInfo &ReadQuest(std::istream &words)
{
    const auto type = Arguments::ReadMember<QuestType>(words);
    if (const auto *quest = QuestDatabase::TryLoadQuestByType(type))
        return *quest;
    throw std::invalid_argument("The game data has no quest " + EnumName(type));
}

/// Both arguments are optional.
std::pair<QuestPeriodType, std::optional<int>> ReadPeriodAndCount(std::istream &words)
{
    auto period = QuestPeriodType::Daily;
    if (!Arguments::AreOver(words) && !std::isdigit((words >> std::ws).peek()))
        period = Arguments::ReadChoice<QuestPeriodType>(
            words, {{"daily", QuestPeriodType::Daily}, {"weekly", QuestPeriodType::Weekly}});
    if (Arguments::AreOver(words))
        return {period, std::nullopt};
    const int count = Arguments::ReadAmount(words);
    Arguments::ReadEnd(words);
    return {period, count};
}

std::string Put(Quests &quests, Player &player, std::istream &words)
{
    const auto &quest = ReadQuest(words);
    const auto [period, count] = ReadPeriodAndCount(words);
    quests.Put(player, period, quest, count);
    return player.Username + " has the quest " + EnumName(quest.QuestType);
}

std::string Finish(Quests &quests, Player &player, std::istream &words)
{
    const auto &quest = ReadQuest(words);
    Arguments::ReadEnd(words);
    if (!quests.Complete(player, quest.QuestType))
        throw std::invalid_argument(player.Username + " has no such quest to finish");
    return player.Username + " has finished " + EnumName(quest.QuestType);
}
} // namespace

void AddQuestCommands(Console &console, Quests &quests)
{
    console.Add("Quests", {"quest PLAYER TYPE [daily|weekly] [COUNT]", "puts a quest into his list",
                           [&](auto &words) { return Put(quests, console.ReadPlayer(words), words); }});
    console.Add("Quests", {"finish PLAYER TYPE", "completes a quest that he has",
                           [&](auto &words) { return Finish(quests, console.ReadPlayer(words), words); }});
}

#include "server/clan/QuestProgress.h"

#include <algorithm>

#include "base/MapValues.h"
#include "data/clan/ClanQuestRules.h"
#include "data/player/UpgradeDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

namespace
{
/// Adds to the member's count. Returns the three members with the highest counts, highest first.
std::vector<std::string> AddToCount(OrderedMap<std::string, int> &counts, const std::string &member,
                                    int amount)
{
    constexpr size_t maxNames = 3;
    FindOrAdd(counts, member) += amount;

    std::vector<std::pair<std::string, int>> ranks(counts.begin(), counts.end());
    std::ranges::stable_sort(ranks, std::greater(), &std::pair<std::string, int>::second);
    std::vector<std::string> names;
    for (const auto &[name, count] : ranks)
        if (names.size() < maxNames)
            names.push_back(name);
    return names;
}

void AddToSnapshot(const Guild &guild, const Player &member, LoginDataMessage &snapshot)
{
    snapshot.AccumulatedCredits = member.Clan.AccumulatedCredits;
    snapshot.ClanCredits = guild.ClanCredits;
    snapshot.NextQuestGenerationTimestamp = guild.NextQuestGenerationTime;
    snapshot.DailySkillingQuests = guild.DailySkillingQuests;
    snapshot.DailyCombatQuests = guild.DailyCombatQuests;
    snapshot.SkillingContributors = guild.SkillingContributors;
    snapshot.CombatContributors = guild.CombatContributors;
}
} // namespace

QuestProgress::QuestProgress(Clans &clans, Fights &fights, GameServer &gameServer,
                             OfflineCatchUp &offlineCatchUp)
    : clans(clans), gameServer(gameServer)
{
    clans.Handle<ProgressDailySkillingQuestMessage>(ClanRight::Member,
                                                    std::bind_front(&QuestProgress::HandIn, this));
    subscriptions.Subscribe(fights.OnKill, [this, &fights](auto &player, const JobTask &monster, auto &) {
        if (fights.CountsForClan(player))
            CountKill(player, monster);
    });
    // `Fights` has subscribed to this event earlier, so it has already counted the kills of the offline time.
    subscriptions.Subscribe(offlineCatchUp.OnCatchUp,
                            [&clans](Player &player, double, LoginDataMessage &snapshot) {
                                if (const auto *clan = clans.FindByPlayer(player))
                                    AddToSnapshot(clan->Guild, player, snapshot);
                            });
}

void QuestProgress::HandIn(Clan &clan, Player &member, const ProgressDailySkillingQuestMessage &request)
{
    auto &guild = clan.Guild;
    auto *quest = ClanQuestRules::FindUnfinished(guild.DailySkillingQuests, request.ItemId);
    const int amount =
        quest ? std::min(request.Amount, quest->FullAmountRequired - quest->AmountContributed) : 0;
    if (amount <= 0 || member.GetItemAmount(request.ItemId) < amount)
        throw ClanRequestError();

    const int returnedPercent = UpgradeDatabase::GetCurrentBenefit(UpgradeType::upgrade_guild_quests, member);
    const int returnedAmount = int(std::int64_t(amount) * returnedPercent / 100);
    member.RemoveItem(request.ItemId, amount - returnedAmount);
    quest->AmountContributed += amount;
    guild.SkillingContributors = AddToCount(clan.ItemsHandedIn, member.Username, amount);
    PayFor(clan, *quest);
    clans.Notify(clan, ProgressDailySkillingQuestMessage{.Username = member.Username,
                                                         .ItemId = request.ItemId,
                                                         .Amount = quest->AmountContributed,
                                                         .OriginalAmount = amount,
                                                         .RestoredAmount = returnedAmount,
                                                         .TopDailyContributors = guild.SkillingContributors});
}

void QuestProgress::CountKill(const Player &player, const JobTask &monster)
{
    auto *clan = clans.FindByPlayer(player);
    auto *quest =
        clan ? ClanQuestRules::FindUnfinished(clan->Guild.DailyCombatQuests, monster.TaskId) : nullptr;
    // Ignores offline kills from before the quest began, one day before `NextQuestGenerationTime`. For an
    // offline kill, `GameTime::Now()` is set to the time of the kill.
    if (!quest || GameTime::Now() + std::chrono::days(1) < clan->Guild.NextQuestGenerationTime)
        return;
    ++quest->AmountContributed;
    clan->Guild.CombatContributors = AddToCount(clan->Kills, player.Username, 1);
    PayFor(*clan, *quest);
    clans.Notify(*clan,
                 ProgressDailyCombatQuestMessage{.Username = player.Username,
                                                 .EntityId = monster.TaskId,
                                                 .TopDailyContributors = clan->Guild.CombatContributors});
}

void QuestProgress::PayFor(Clan &clan, const DailyGuildQuest &quest)
{
    if (!quest.IsCompleted())
        return;
    const int credits =
        clan.Guild.ApplyCreditModifiers(SettingsDatabase::SharedSettings().ClanCreditsPerClanTaskCompletion);
    for (auto *player : gameServer.SignedIn())
        if (clan.Has(player->Username))
            player->Clan.AccumulatedCredits += credits;
    clan.Guild.AddClanCredits(credits);
}

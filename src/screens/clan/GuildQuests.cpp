#include "screens/clan/GuildQuests.h"

#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/text/Markup.h"
#include "ui/text/TimeText.h"

namespace
{
/// Lists the three members who have contributed most, for example `1. Ann`. If there are fewer, the remaining
/// lines show only the rank.
void ShowContributors(Widget &text, const std::vector<std::string> &names)
{
    constexpr size_t ranks = 3;
    std::string lines;
    for (size_t rank = 1; rank <= ranks; ++rank)
        lines += (rank > 1 ? "\n" : "") + std::to_string(rank) + '.' +
                 (rank <= names.size() ? ' ' + names[rank - 1] : "");
    text.SetText(lines);
    text.SetVisible(!names.empty());
}
} // namespace

GuildQuests::GuildQuests(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildJoinedOrLeft, GuildManager::OnGuildDetailsChanged,
              PlayerInventory::OnInventoryUpdated);
    Every(1, [this] { ShowCountdown(); });
}

void GuildQuests::Refresh()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    skillingQuests.Fill(guild->GetActiveSkillingQuests(),
                        [](GuildQuestItem &row, const DailyGuildQuest &quest) { row.SetupSkilling(quest); });
    combatQuests.Fill(guild->GetActiveCombatQuests(),
                      [](GuildQuestItem &row, const DailyGuildQuest &quest) { row.SetupCombat(quest); });
    ShowContributors(skillingContributors, guild->SkillingContributors);
    ShowContributors(combatContributors, guild->CombatContributors);

    const bool isIronman = PlayerData::Instance().GameMode == GameMode::Ironman;
    reward.SetMarkup(Markup::Localized("clan_quest_credits_reward",
                                       {SettingsDatabase::SharedSettings().ClanCreditsPerClanTaskCompletion *
                                        (isIronman ? Guild::IRONMAN_CREDIT_MULTIPLIER : 1)}));
    ShowCountdown();
}

void GuildQuests::ShowCountdown()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    const std::chrono::duration<double> left = guild->NextQuestGenerationTime - GameTime::Now();
    countdown.SetMarkup(
        Markup::Localized("next_clan_quests", {TimeText::HoursMinutesSeconds(std::max(0.0, left.count()))}));
}

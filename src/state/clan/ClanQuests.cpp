#include "state/clan/ClanQuests.h"

#include <algorithm>

#include "data/clan/ClanQuestRules.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/Clock.h"
#include "messages/ClanMessages.h"
#include "session/NetworkEvents.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ToastType = TogglableSoftMessagePopupType;

namespace
{
void Toast(std::string_view title, std::string_view key, const Markup::Values &values, ToastType type)
{
    Popups::ShowLocalizedToast(title, key, values, {.type = type});
}

/// Removes the items that the player has delivered for a clan quest. Does so even if the quest no longer
/// exists, because the server has removed the items too.
void RemoveDeliveredItems(const ProgressDailySkillingQuestMessage &message)
{
    Popups::HideLoading();
    const auto &item = ItemDatabase::GetItem(message.ItemId);
    if (message.RestoredAmount > 0)
        Toast("guild_update", "guild_quest_upgrade_save",
              {message.RestoredAmount, item, Markup::Localized("upgrade_guild_quests")},
              ToastType::clan_quest_save_triggered);
    if (const int removedAmount = message.OriginalAmount - message.RestoredAmount; removedAmount > 0)
        PlayerData::Instance().Inventory.RemoveItem(item, removedAmount);
}

int AddCompletionCredits(Guild &guild)
{
    const int credits = GuildManager::Instance().RunCreditsThroughModifiersAndAddToPlayer(
        SettingsDatabase::SharedSettings().ClanCreditsPerClanTaskCompletion);
    guild.AddClanCredits(credits);
    return credits;
}
} // namespace

ClanQuests::ClanQuests()
{
    Subscribe(NetworkEvents::OnDailySkillingQuestProgressed,
              [this](const ProgressDailySkillingQuestMessage &message) { OnItemsDelivered(message); });
    Subscribe(NetworkEvents::OnDailyCombatQuestProgressed,
              [this](const ProgressDailyCombatQuestMessage &message) { OnKill(message); });
}

void ClanQuests::OnItemsDelivered(const ProgressDailySkillingQuestMessage &message)
{
    const bool isLocalPlayer = PlayerData::IsOwnName(message.Username);
    if (isLocalPlayer)
        RemoveDeliveredItems(message);
    auto &guild = GuildManager::GetOurGuild();
    auto *quest = ClanQuestRules::FindUnfinished(guild.DailySkillingQuests, message.ItemId);
    if (!quest)
        return;
    guild.SkillingContributors = message.TopDailyContributors.value_or(std::vector<std::string>());
    quest->AmountContributed = message.Amount;
    if (quest->IsCompleted())
        routines.Start(Announce({.Credits = AddCompletionCredits(guild),
                                 .ShowsCredits = isLocalPlayer,
                                 .WasLast = ClanQuestRules::AreAllCompleted(guild.DailySkillingQuests)},
                                0.5, 0.5));
    GuildManager::OnGuildDetailsChanged();
}

void ClanQuests::OnKill(const ProgressDailyCombatQuestMessage &message)
{
    auto &guild = GuildManager::GetOurGuild();
    auto &quests = guild.DailyCombatQuests;
    if (std::ranges::find(quests, message.EntityId, &DailyGuildQuest::EntityId) == quests.end())
        return;
    guild.CombatContributors = message.TopDailyContributors;
    auto *quest = ClanQuestRules::FindUnfinished(quests, message.EntityId);
    if (quest)
        ++quest->AmountContributed;
    if (quest && quest->IsCompleted())
        routines.Start(Announce({.Credits = AddCompletionCredits(guild),
                                 .ShowsCredits = true,
                                 .WasLast = ClanQuestRules::AreAllCompleted(quests)},
                                0, 0.25));
    GuildManager::OnGuildDetailsChanged();
}

Routine<> ClanQuests::Announce(Completion completion, double secondsBefore, double secondsBetween)
{
    if (secondsBefore > 0)
        co_await Clock::Seconds(secondsBefore);
    Toast("guild_update", "daily_quest_task_completed", {}, ToastType::clan_quest_completed);
    if (completion.ShowsCredits) {
        co_await Clock::Seconds(secondsBetween);
        Toast("clan", "you_collected_clan_credits", {completion.Credits}, ToastType::collected_clan_credits);
    }
    if (completion.WasLast) {
        co_await Clock::Seconds(secondsBetween);
        Toast("guild_update", "daily_quest_completed", {}, ToastType::clan_quest_completed);
    }
}

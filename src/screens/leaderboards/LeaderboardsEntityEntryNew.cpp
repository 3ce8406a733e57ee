/*
 * Turns one category of a loaded profile into the texts of a row. Setup writes the category first
 * and then takes one of three paths: a skill with its level, a plain score, or no rank at all.
 * Both ranked paths end in ShowRanked, which sets again what the unranked path hides, so the same
 * row can be set up repeatedly with different profiles.
 */
#include "screens/leaderboards/LeaderboardsEntityEntryNew.h"

#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "messages/LeaderboardRecords.h"
#include "screens/leaderboards/LeaderboardCategoryAppearance.h"
#include "state/player/PlayerData.h"

using LocalizationManager::GetLocalizedValue;

/// Shows the rank of a player, clan or pet in one category. Ironmen only see the ranks of ironmen, so the
/// ironman icon is shown if the local player is one.
void LeaderboardsEntityEntryNew::Setup(const LeaderboardField &shown, LeaderboardEntityType type,
                                       const PlayerProfile &profile)
{
    SetupEntityType(shown, type);
    const auto mode = PlayerData::Instance().GameMode;
    // Total experience has its own result in the profile, which already brings the total level, so
    // no level is calculated from the score. The other categories are looked up in `Fields`.
    if (shown.Field == LeaderboardFields::TotalExperience) {
        if (const auto &total = profile.TotalLevelResult)
            return SetupRankedSkillEntry(mode, total->Rank, total->TotalLevel, total->Score, 0);
    } else if (const auto *data = profile.Fields.Find(shown.Field)) {
        if (!shown.IsLevel)
            return SetupRankedNonSkillEntry(mode, data->Rank, data->Score);
        return SetupRankedSkillEntry(mode, data->Rank, SkillManager::GetLevelForExperience(data->Score),
                                     data->Score, data->ExpCapDate);
    }
    // Reached when the profile has no total result or no record for the category.
    SetupNonRankedEntry();
}

void LeaderboardsEntityEntryNew::SetupEntityType(const LeaderboardField &shown, LeaderboardEntityType type)
{
    LeaderboardCategoryAppearance::ShowIcon(category, shown, type);
    category.SetText(LeaderboardCategoryAppearance::NameOf(shown, type));
}

void LeaderboardsEntityEntryNew::SetupNonRankedEntry()
{
    rank.SetText(GetLocalizedValue("unranked"));
    value.SetVisible(false);
    ironman.SetVisible(false);
}

void LeaderboardsEntityEntryNew::SetupRankedSkillEntry(GameMode gameMode, int rank, int level,
                                                       double experience, std::int64_t expCapDate)
{
    // A skill keeps its level and experience even without a rank: rank 12 shows "12", while rank 0
    // shows the "unranked" text beside the same value.
    ShowRanked(gameMode, rank > 0 ? std::to_string(rank) : GetLocalizedValue("unranked"),
               std::to_string(level) + " - " + NumberFormat::Grouped(experience) +
                   LeaderboardCategoryAppearance::CapDate(expCapDate));
}

void LeaderboardsEntityEntryNew::SetupRankedNonSkillEntry(GameMode gameMode, int rank, double value)
{
    ShowRanked(gameMode, std::to_string(rank), NumberFormat::Grouped(value));
}

void LeaderboardsEntityEntryNew::ShowRanked(GameMode gameMode, const std::string &rankText,
                                            const std::string &valueText)
{
    rank.SetText(rankText);
    value.SetText(valueText);
    // Needed because SetupNonRankedEntry may have hidden the value on this row before.
    value.SetVisible(true);
    ironman.SetVisible(gameMode == GameMode::Ironman);
}

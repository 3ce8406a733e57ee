/*
 * Shows one line of a top list and requests the full profile on a click. Setup copies what it
 * needs from the line, and the button text later serves as the name for the request.
 */
#include "screens/leaderboards/LeaderboardsTopListEntry.h"

#include "base/Enum.h"
#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "screens/leaderboards/LeaderboardCategoryAppearance.h"
#include "screens/leaderboards/LeaderboardsEntityPopup.h"

LeaderboardsTopListEntry::LeaderboardsTopListEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnButtonPress(); });
}

void LeaderboardsTopListEntry::Setup(const LeaderboardsTopListLine &line)
{
    entityType = line.EntityType;
    rank.SetText(std::to_string(line.Rank));
    button.SetText(line.Score.Username);
    button.SetIcon(line.Icon);
    button.SetIconPalette(line.IconPalette);
    value.SetText(BuildValueText(line.Score, line.IsSkill));
}

std::string LeaderboardsTopListEntry::BuildValueText(const PlayerTopScore &player, bool isSkill)
{
    const auto score = NumberFormat::Grouped(player.Score);
    if (!isSkill)
        return score;
    // Prefers the level in the record and derives it from the experience only if that level is 0
    // or less.
    const int level = player.Level > 0 ? player.Level : SkillManager::GetLevelForExperience(player.Score);
    // Level 50 with a score of 0 gives "50" without a dash; with a positive score, " - " and the
    // grouped score follow. The cap date comes last in both cases.
    return std::to_string(level) + (player.Score > 0 ? " - " + score : "") +
           LeaderboardCategoryAppearance::CapDate(player.ExpCapDate);
}

void LeaderboardsTopListEntry::OnButtonPress()
{
    Log::Info("Opening leaderboard entity popup for " + button.Text() + ": " + EnumName(entityType));
    LeaderboardsEntityPopup::Load(button.Text(), entityType);
}

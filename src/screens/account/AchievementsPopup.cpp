/*
 * Fills the list of achievements and the line that counts the unlocked ones. Both are built from
 * the members of the AchievementType enum, so a new member appears without a change here. An
 * achievement counts as unlocked when Achievements has an unlock time for it.
 */
#include "screens/account/AchievementsPopup.h"

#include <algorithm>

#include "base/Enum.h"
#include "engine/LocalizationManager.h"
#include "state/account/Achievements.h"
#include "ui/text/Markup.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;

// The name's localization key also yields the key of the description, by adding "_info", so each
// achievement needs both texts.
void AchievementEntry::Setup(AchievementType type)
{
    const auto unlocked = Achievements::GetUnlockTime(type);
    const auto key = Achievements::NameKey(type);
    achievement.SetText(GetLocalizedValue(key));
    achievement.SetIcon(unlocked ? "leaderboards" : "locked");
    achievement.SetColor(unlocked ? "text" : "muted");
    howEarned.SetText(GetLocalizedValue(key + "_info"));
    date.SetText(unlocked ? TimeText::DayAndTime(unlocked->ToLocal())
                          : GetLocalizedValue("achievement_locked"));
}

AchievementsPopup::AchievementsPopup()
{
    KeepFresh([this] { Refresh(); }, Achievements::OnEarned);
}

void AchievementsPopup::Refresh()
{
    std::vector<AchievementType> all;
    for (const auto &member : MembersOf<AchievementType>().All())
        all.push_back(AchievementType(member.value));
    achievements.Fill(all);
    // Counts by the same test that the entries use for their icons, so the number matches the
    // list.
    const auto unlocked =
        std::ranges::count_if(all, [](auto type) { return Achievements::GetUnlockTime(type).has_value(); });
    count.SetMarkup(Markup::Localized("achievements_count", {unlocked, all.size()}));
}

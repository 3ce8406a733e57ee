#include "screens/account/AchievementsPopup.h"

#include <algorithm>

#include "state/player/Achievements.h"
#include "ui/text/Markup.h"
#include "ui/text/TimeText.h"

void AchievementEntry::Setup(AchievementType type)
{
    const auto unlocked = Achievements::WhenUnlocked(type);
    const auto key = Achievements::NameKey(type);
    achievement.SetMarkup(Markup::Localized(key));
    achievement.SetIcon(unlocked ? "leaderboards" : "locked");
    achievement.SetColor(unlocked ? "text" : "muted");
    howEarned.SetMarkup(Markup::Localized(key + "_info"));
    if (unlocked)
        date.SetText(TimeText::DayAndTime(unlocked->ToLocal()));
    else
        date.SetMarkup(Markup::Localized("achievement_locked"));
}

AchievementsPopup::AchievementsPopup() : BaseHardPopup(HardPopup::AchievementsPopup)
{
    KeepFresh([this] { Refresh(); }, Achievements::OnUnlock);
}

void AchievementsPopup::Refresh()
{
    std::vector<AchievementType> all;
    for (const auto &member : MembersOf<AchievementType>().All())
        all.push_back(AchievementType(member.value));
    achievements.Fill(all);
    const auto unlocked =
        std::ranges::count_if(all, [](auto type) { return Achievements::WhenUnlocked(type).has_value(); });
    count.SetMarkup(Markup::Localized("achievements_count", {unlocked, all.size()}));
}

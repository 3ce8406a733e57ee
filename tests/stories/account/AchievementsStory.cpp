#include "engine/PersistentData.h"
#include "screens/account/AchievementsPopup.h"
#include "screens/player/ProfilePanel.h"
#include "state/account/Achievements.h"
#include "state/player/PlayerData.h"
#include "tests/stories/menu/MenuStory.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
class AchievementsStory : public MenuStory
{
protected:
    AchievementsStory() { PersistentData::Delete(File); }

    AchievementsPopup &List() { return Popup<AchievementsPopup>(); }
    std::string DateOf(const std::string &name)
    {
        for (AchievementEntry &entry : List().achievements)
            if (entry.achievement.Text() == Text(name))
                return entry.date.Text();
        return "missing";
    }

    static constexpr auto File = "achievements.json";
};
} // namespace

TEST_F(AchievementsStory, AFirstLevelStaysAchievedAfterARestart)
{
    Play(ann);
    Pass(30); // until the toast of the tutorial is gone
    Click(MenuButton().button);
    Click(Sidebar().achievements);
    EXPECT_EQ(List().achievements.Size(), 31);
    EXPECT_EQ(DateOf("achievement_firstlevelup"), Text("achievement_locked"));

    PlayerData::Instance().Skills.AddExperience(Skill::Mining, 500, true);
    ann.AddExperience(Skill::Mining, 500);
    Pass(0.5);
    const auto date = DateOf("achievement_firstlevelup");
    EXPECT_NE(date, Text("achievement_locked"));
    std::vector<std::string> toasts;
    for (const auto &toast : SoftPopupManager::Instance()->activeMessages)
        toasts.push_back(toast.message.Text());
    EXPECT_EQ(std::ranges::count(toasts, Text("achievement_firstlevelup")), 1);

    StartGame();
    Play(ann);
    Open(Content::HomePage);
    Click(ActivePage<ProfilePanel>().achievements);
    EXPECT_EQ(DateOf("achievement_firstlevelup"), date);
}

TEST_F(AchievementsStory, ReadsWhatItCanOfADamagedFile)
{
    PersistentData::Write(File,
                          R"({"KillDragon":"2026-01-02T03:04:05Z","FlyToTheMoon":"2026-01-02T03:04:05Z"})");
    StartGame();
    EXPECT_TRUE(Achievements::WhenUnlocked(AchievementType::KillDragon));
    PersistentData::Write(File, "{\"KillDragon\":");
    StartGame();
    EXPECT_FALSE(Achievements::WhenUnlocked(AchievementType::KillDragon));
    Play(ann);
    EXPECT_TRUE(Achievements::WhenUnlocked(AchievementType::TutorialCompleted));
}

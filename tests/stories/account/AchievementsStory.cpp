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
    AchievementsStory() { PersistentData::Delete("Achievements"); }

    AchievementsPopup &List() { return Popup<AchievementsPopup>(); }
    std::string DateOf(const std::string &name)
    {
        for (AchievementEntry &entry : List().achievements)
            if (entry.achievement.Text() == Text(name))
                return entry.date.Text();
        return "missing";
    }
};
} // namespace

TEST_F(AchievementsStory, SavesAnAchievementForTheNextStart)
{
    Play(ann);
    AdvanceTime(30); // until the tutorial's toast has closed
    Click(MenuButton().button);
    Click(Sidebar().achievements);
    EXPECT_EQ(List().achievements.Size(), 31);
    EXPECT_EQ(DateOf("achievement_firstlevelup"), Text("achievement_locked"));

    PlayerData::Instance().Skills.AddExperience(Skill::Mining, 500, true);
    ann.AddExperience(Skill::Mining, 500);
    AdvanceTime(0.5);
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

TEST_F(AchievementsStory, LoadsTheValidPartOfADamagedFile)
{
    constexpr auto File = "Achievements/Ann.json";
    PersistentData::Write(File,
                          R"({"KillDragon":"2026-01-02T03:04:05Z","FlyToTheMoon":"2026-01-02T03:04:05Z"})");
    Play(ann);
    EXPECT_TRUE(Achievements::GetUnlockTime(AchievementType::KillDragon));
    StartGame();
    PersistentData::Write(File, "{\"KillDragon\":");
    Play(ann);
    EXPECT_FALSE(Achievements::GetUnlockTime(AchievementType::KillDragon));
    EXPECT_TRUE(Achievements::GetUnlockTime(AchievementType::TutorialCompleted));
}

TEST_F(AchievementsStory, AchievementsAreSeparateForEachAccount)
{
    auto &guest = AddPlayer("Guest123");
    guest.IsVerified = false;
    guest.Upgrades.Add(UpgradeType::upgrade_housing, 0); // unlocks an achievement at sign-in
    PersistentData::Delete("Achievements");
    Play(guest);
    EXPECT_TRUE(Achievements::GetUnlockTime(AchievementType::PurchaseFirstHouse));
    Achievements::Unlock(AchievementType::KillDragon);
    NetworkClient::SendData(DisplayNameChangeMessage{.NewDisplayName = "Bo"});
    ASSERT_TRUE(WaitUntil([] { return PlayerData::Instance().Username == "Bo"; }));

    StartGame();
    Play(ann);
    EXPECT_FALSE(Achievements::GetUnlockTime(AchievementType::KillDragon));
    EXPECT_FALSE(Achievements::GetUnlockTime(AchievementType::PurchaseFirstHouse));
    StartGame();
    Play(guest);
    EXPECT_TRUE(Achievements::GetUnlockTime(AchievementType::KillDragon));
}

TEST_F(AchievementsStory, IgnoresTheOldSharedFileForNewerAccounts)
{
    PersistentData::Write("achievements.json", R"({"KillDragon":"2026-01-02T03:04:05Z"})");
    for (const int day : {3, 1}) {
        Achievements::Load("Bo", {2026, 1, day});
        EXPECT_EQ(Achievements::GetUnlockTime(AchievementType::KillDragon).has_value(), day == 1);
    }
    PersistentData::Delete("achievements.json");
}

#include "screens/player/ExperienceHoverPopup.h"
#include "screens/player/ProfilePanel.h"
#include "state/player/PlayerData.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/popups/HardPopup.h"

namespace
{
class SkillsStory : public Story
{
protected:
    SkillProgressEntry &Entry(Skill skill) { return ActivePage<ProfilePanel>().skills[size_t(skill) - 1]; }
};
} // namespace

TEST_F(SkillsStory, ShowsAllSkillsAndTheirProgress)
{
    auto &ada = AddPlayer("Ada");
    ada.AddExperience(Skill::Mining, 988);
    ada.AddExperience(Skill::Woodcutting, 123456.5);
    ada.AddExperience(Skill::Exterminating, 2e9);
    Window();
    Play(ada);
    game->popups.CloseAllActivePopups();
    AdvanceTime(10);
    auto &mining = Entry(Skill::Mining);
    EXPECT_EQ(mining.level.Text(), "Level: 10");
    EXPECT_EQ(mining.experience.Text(), "XP 988/1.1K");
    EXPECT_EQ(Entry(Skill::Exterminating).progress.Value(), 1);

    auto &hover = Popup<ExperienceHoverPopup>();
    mining.tile.click();
    AdvanceTime(0.2);
    EXPECT_EQ(hover.experienceText.Text(), "Experience: 988.0 / 1,141.0");
    EXPECT_EQ(hover.toLevel.Text(), "153 to the next level");
    TakeScreenshotNow("skills");
    mining.tile.click();
    EXPECT_FALSE(hover.IsOpen());
    Entry(Skill::Exterminating).tile.click();
    EXPECT_FALSE(hover.toLevel.IsVisible());
    hover.Close();

    ada.AddExperience(Skill::Mining, 200);
    PlayerData::Instance().Skills.AddExperience(Skill::Mining, 200, true);
    AdvanceTime(0.6);
    EXPECT_EQ(mining.level.Text(), "Level: 11");
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::LevelUpPopup));
    TakeScreenshotNow("skills-level-gained");

    UseLongTexts();
    UsePhone();
    TakeScreenshotNow("skills-phone-long");
    UseEnglish();
}

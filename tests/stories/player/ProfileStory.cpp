#include "messages/ItemMessages.h"
#include "screens/inventory/InventorySidePanel.h"
#include "screens/player/ExperienceHoverPopup.h"
#include "screens/player/ProfilePanel.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/Texts.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ShortHoverInfoPopup.h"

using namespace SampleItems;

namespace
{
class ProfileStory : public Story
{
protected:
    static ProfilePanel &Page() { return ActivePage<ProfilePanel>(); }
    static InventorySidePanel &SidePanel()
    {
        auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
        return dynamic_cast<InventorySidePanel &>(frame.sidePanel[0]);
    }
    static std::string BoostOf(Skill skill)
    {
        for (auto &boost : Page().boosts)
            if (boost.Skill() == skill)
                return boost.boost.Text();
        return "";
    }

    Player &ann = AddPlayer("Ann");
};
} // namespace

TEST_F(ProfileStory, TheProfileIsTheFirstPageAndStaysUpToDate)
{
    ann.Equipment.PutOn(ItemDatabase::GetItem(EnchantedRing));
    ann.Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
    ann.AddExperience(Skill::Smithing, 70);
    for (const int item : {Ore, Tin, Pickaxe, MemoryDraught})
        ann.AddItem(item, 1);
    Play(ann);
    EXPECT_TRUE(Sees("Ann"));
    EXPECT_TRUE(Sees("Mode: Standard"));
    EXPECT_TRUE(Sees("Total level: 29 / 2,400"));
    EXPECT_TRUE(Sees("Resting"));
    EXPECT_EQ(BoostOf(Skill::Mining), "2.5%");

    TaskManager::Instance().RequestTask(TaskType::Smelting, 0, false);
    Synchronize();
    EXPECT_TRUE(Sees("Smelting: Bronze bar"));
    AdvanceTime(TaskManager::Instance().GetCurrentTaskTime() + 0.1);
    Synchronize();
    EXPECT_TRUE(Sees("Total level: 30 / 2,400"));
    EXPECT_TRUE(Sees("Resting")) << "the materials have run out";

    const int slot = ann.Inventory.SlotOf(Pickaxe);
    Click(SidePanel().grid.tiles[size_t(slot)].square, Qt::RightButton);
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_EQ(BoostOf(Skill::Mining), "6.5%");
    NetworkClient::SendData(ActivateItemMessage{.ItemId = MemoryDraught, .Amount = 1});
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_EQ(BoostOf(Skill::Mining), "7.2%");
    // Lets ten minutes pass in short steps, because the server disconnects clients that are silent for long.
    for (int seconds = 0; seconds < 600; seconds += 5) {
        Clock::Step(5);
        Synchronize();
    }
    AdvanceTime(0.1);
    EXPECT_EQ(BoostOf(Skill::Mining), "6.5%") << "the draught's effect has ended";

    Tap(Page().skills[size_t(Skill::Smithing) - 1].tile);
    EXPECT_EQ(Popup<ExperienceHoverPopup>().skillName.Text(), "Smithing");
    EXPECT_EQ(Popup<ExperienceHoverPopup>().CurrentSkill, Skill::Smithing);
    Popup<ExperienceHoverPopup>().Close();
    Tap(Page().boosts[0].boost);
    EXPECT_TRUE(Popup<ShortHoverInfoPopup>().IsOpen());

    for (const int item : {EnchantedRing, Pickaxe})
        NetworkClient::SendData(UnequipItemMessage{.ItemId = item});
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_TRUE(Sees("Equipment: 0%"));
}

TEST_F(ProfileStory, ShowsANewAndARichPlayer)
{
    Play(ann);
    EXPECT_TRUE(Sees("Equipment: 0%"));
    EXPECT_TRUE(Sees("Pets (0)"));
    TakeScreenshot("profile-new");
    UsePhone();
    TakeScreenshot("profile-new-phone");

    StartGame();
    auto &rich = AddPlayer("Wilhelmina of Far Eyja");
    rich.GameMode = GameMode::Ironman;
    for (const auto &[skill, experience] : rich.Experiences)
        rich.SetLevel(skill, 60 + int(skill) * 3);
    for (const auto upgrade : {UpgradeType::upgrade_housing, UpgradeType::upgrade_offline_progression})
        rich.Upgrades.Set(upgrade, 2);
    int pets = 0;
    for (const auto &[id, item] : ItemDatabase::ItemList) {
        if (item->EquipmentSlot == EquipmentSlot::Pet && ++pets <= 4)
            rich.AddItem(id, 1);
        else if (item->SkillBoost)
            rich.Equipment.PutOn(*item);
    }
    rich.Equipment.PutOn(ItemDatabase::GetItem(EnchantedRing));
    for (const auto skill : {Skill::Cooking, Skill::Brewing, Skill::Smithing})
        rich.Enchantments.AddEnchantment(EnchantedRing, skill);
    Play(rich);
    EXPECT_TRUE(Sees("Mode: Ironman"));
    EXPECT_TRUE(Sees("Pets (4)"));
    EXPECT_EQ(Page().boosts.Size(), 5u);
    EXPECT_TRUE(Page().moreBoosts.IsVisible());
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    UseLongTexts();
    TakeScreenshot("profile-rich-long");
    UseEnglish();
    TakeScreenshot("profile-rich");
    UsePhone();
    TakeScreenshot("profile-rich-phone");
}

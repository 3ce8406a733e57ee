#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "screens/skilling/PlunderingTaskInfoPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "screens/skilling/SymbolEnchantmentCreationPopup.h"
#include "screens/skilling/WeaponUpgradePopup.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

SCREENSHOT(Story, MissingIngredientsPopup, ItemInfo)
{
    Play(AddPlayer("Ann"));
    Open(Content::Smelting);
    ActivePage<SkillingContentPage>().FindTile(0)->button.click();
}

SCREENSHOT(Story, LoginPopup, SkillingOfflineProgressPanel, LoginPopupSkill)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(SampleItems::Stew, 100);
    ann.Task = {TaskType::Mining, 0, true};
    ann.LastSeen = GameTime::Now() - std::chrono::hours(1);
    EnterGame(ann);
}

SCREENSHOT(Story, LoginPopupLevelsGainedEntry)
{
    Play(AddPlayer("Ann"));
    Alone<LoginPopupLevelsGainedEntry>().SetupLevels(Skill::Magic, 1, 2);
}

SCREENSHOT(Story, PlunderingTaskInfoPopup)
{
    Play(AddPlayer("Ann"));
    auto &tasks = TaskManager::Instance();
    tasks.RequestTask(TaskType::Plundering, 0, false);
    Synchronize();
    tasks.PlunderingResults.CountSuccess(26);
    tasks.PlunderingResults.CountFound(19, 1234);
    tasks.PlunderingResults.CountFound(225, 1);
    Popups::Open<PlunderingTaskInfoPopup>();
}

SCREENSHOT(Story, EnchantmentScrollRow)
{
    constexpr int firstNewScroll = 910;
    ChangeGameData([](Json &document) {
        auto &items = document.at("Items").at("Items").as_array();
        for (int skill = 8; skill < 15; ++skill)
            items.push_back({{"ItemId", firstNewScroll + skill - 8},
                             {"Name", "common_mining_scroll"},
                             {"ScrollType", 1},
                             {"EnchantingSkillType", skill}});
    });
    auto &ann = AddPlayer("Ann");
    for (int kind = 0; kind < 7; ++kind)
        ann.AddItem(firstNewScroll + kind, kind + 1);
    ann.AddItem(SampleItems::Ring, 1);
    ann.SetLevel(Skill::Magic, 5);
    Play(ann);
    Open(Content::Enchanting);
}

SCREENSHOT(Story, SkillingTaskStatsPopup)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(SampleItems::Ore, 100);
    ann.AddItem(SampleItems::Tin, 100);
    Play(ann);
    TaskManager::Instance().RequestTask(TaskType::Smelting, 0, false);
    Synchronize();
    SkillingTaskStatsPopup::Open();
}

SCREENSHOT(Story, WeaponUpgradePopup, WeaponUpgradeEntry)
{
    auto &ann = AddPlayer("Ann");
    for (const int itemId :
         {SampleItems::Spear + 0, SampleItems::Pickaxe + 0, SampleItems::Flaming(SampleItems::Spear)})
        ann.AddItem(itemId, 1);
    Play(ann);
    WeaponUpgradePopup::Open(TaskDatabase::GetTask(TaskType::Crafting, 0));
    Popup<WeaponUpgradePopup>().weapons[2].itemImage.click();
}

SCREENSHOT(Story, SymbolEnchantmentCreationPopup)
{
    auto &ann = AddPlayer("Ann");
    for (const int itemId : {int(SampleItems::Ring), SampleItems::Flaming(SampleItems::Ring), 45})
        ann.AddItem(itemId, 1);
    ann.Equipment.PutOn(ItemDatabase::GetItem(SampleItems::EnchantedRing));
    ann.Enchantments.AddEnchantment(SampleItems::EnchantedRing, Skill::Mining);
    Play(ann);
    SymbolEnchantmentCreationPopup::Open(
        *TaskDatabase::FindTaskIf(TaskType::Smithing, [](const JobTask &task) { return task.IsSymbolTask; }));
    Popup<SymbolEnchantmentCreationPopup>().candidates[2].button.click();
}

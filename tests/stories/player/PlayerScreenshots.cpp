#include "engine/GameTime.h"
#include "screens/player/BoostBreakdownPopup.h"
#include "screens/player/PotionInfoPopup.h"
#include "screens/player/ProfilePanel.h"
#include "screens/player/UpgradeLock.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

SCREENSHOT(Story, LevelUpPopup, ReceivedEntry)
{
    auto &ann = AddPlayer("Ann");
    ann.AddExperience(Skill::Mining, 70);
    Play(ann);
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    AdvanceTime(4.01);
    Synchronize();
}

SCREENSHOT(Story, PotionInfoPopup, PotionInfoPopupEntry)
{
    auto &ann = AddPlayer("Ann");
    ann.PotionEnds.Add(PotionType::Swiftness, GameTime::Now() + std::chrono::minutes(90));
    ann.PotionEnds.Add(PotionType::AncientKnowledge, GameTime::Now() + std::chrono::hours(30));
    Play(ann);
    Popups::Open<PotionInfoPopup>();
}

SCREENSHOT(Story, ExperienceHoverPopup)
{
    auto &ann = AddPlayer("Ann");
    ann.AddExperience(Skill::Rigour, 988);
    Play(ann);
    Tap(ActivePage<ProfilePanel>().skills[size_t(Skill::Rigour) - 1].tile);
}

SCREENSHOT(Story, UpgradeLock)
{
    Play(AddPlayer("Ann"));
    game->stage.layers.Add<UpgradeLock>(UpgradeType::upgrade_housing);
}

SCREENSHOT(Story, BoostBreakdownPopup, BoostBreakdownUnlockEntry)
{
    auto &ann = AddPlayer("Ann");
    ann.Upgrades.Add(UpgradeType::upgrade_housing, 1);
    ann.Upgrades.Add(UpgradeType::upgrade_teamwork, 0);
    ann.Equipment.PutOn(ItemDatabase::GetItem(SampleItems::Pickaxe));
    Play(ann);
    Popups::Open<BoostBreakdownPopup>();
}

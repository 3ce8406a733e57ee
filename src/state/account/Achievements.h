#pragma once

#include <optional>
#include <string>

#include "base/DateTime.h"
#include "base/Event.h"

enum class AchievementType {
    TutorialCompleted,
    FirstLevelUp,
    JoinClan,
    CreateClan,
    LeaderboardSearch,
    MillionGold,
    BillionGold,
    RefineItem,
    EnchantItem,
    BigLevel,
    MaxLevel,
    ReceiveBossKey,
    KillBoss,
    JoinMinigame,
    PlunderSmallVillage,
    PlunderRoyalClan,
    CookSpecialDish,
    EatBurger,
    CookPizza,
    FarmWatermelon,
    ListItemForSale,
    SendItemToVault,
    KillDragon,
    RefineGodlikeItem,
    EnterCombatWithOutstandingWeapon,
    SmithSilverJewelry,
    EquipDiamondJewelry,
    SmithAstronomicalArmour,
    BuyUpgrade,
    PurchaseFirstHouse,
    PurchaseLastHouse
};

/// The achievements of the signed-in player. Saved on the device, in one file per account.
namespace Achievements
{
/// Raised each time the player meets an achievement's condition, also if it is already unlocked.
inline Event<AchievementType> OnEarned;

/// Loads the player's achievements. Call it before `Unlock`. If the file is invalid, the player starts
/// without achievements.
void Load(std::string_view username, DateTime accountCreated);
/// Renames the player's file when a guest chooses another username.
void Rename(std::string_view username);
/// Unlocks the achievement, saves it and shows a toast. If it is already unlocked, only raises `OnEarned`.
void Unlock(AchievementType type);
/// When the achievement was unlocked. `std::nullopt` if it is still locked.
std::optional<DateTime> GetUnlockTime(AchievementType type);

/// The text key of the achievement's name. The key of its description has the suffix `_info`.
std::string NameKey(AchievementType type);
} // namespace Achievements

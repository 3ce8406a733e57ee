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
/// Raised whenever an achievement is earned, even if it is already unlocked.
inline Event<AchievementType> OnUnlock;

/// Loads the player's achievements. No achievement can be unlocked before that. If the file is invalid, the
/// player starts without achievements.
void SignIn(std::string_view username, DateTime accountCreated);
/// Renames the player's file when a guest chooses another username.
void Rename(std::string_view username);
/// Can be called each time the player earns the achievement. Only the first time is saved and shown.
void Unlock(AchievementType type);
/// Returns `std::nullopt` if the achievement is locked.
std::optional<DateTime> WhenUnlocked(AchievementType type);

/// The text key of the achievement's name. Add `_info` for the key of the description.
std::string NameKey(AchievementType type);
} // namespace Achievements

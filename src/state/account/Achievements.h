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

/// The achievements of the signed-in player. Each account has its own file on this device.
namespace Achievements
{
/// Also for one that is there already.
inline Event<AchievementType> OnUnlock;

/// Loads the player's achievements. Until then, none can be unlocked. An unreadable file counts as empty.
void SignIn(std::string_view username, DateTime accountCreated);
/// Keeps the achievements when a guest chooses another name.
void Rename(std::string_view username);
/// May be called as often as the player earns it. Only the first time is kept, and shown.
void Unlock(AchievementType type);
/// Nothing for one that is locked.
std::optional<DateTime> WhenUnlocked(AchievementType type);

/// The key of its name. With `_info` behind it, of how it is earned.
std::string NameKey(AchievementType type);
} // namespace Achievements

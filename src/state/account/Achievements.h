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

/// What has been achieved on this device, by whoever played there. The game's folder keeps it.
namespace Achievements
{
/// Also for one that is there already.
inline Event<AchievementType> OnUnlock;

/// Reads what is kept; until then nothing is added to it. A file that cannot be read counts as empty.
void SignIn();
/// May be called as often as the player earns it. Only the first time is kept, and shown.
void Unlock(AchievementType type);
/// Nothing for one that is locked.
std::optional<DateTime> WhenUnlocked(AchievementType type);

/// The key of its name. With `_info` behind it, of how it is earned.
std::string NameKey(AchievementType type);
} // namespace Achievements

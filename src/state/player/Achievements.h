#pragma once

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

/// What the player has achieved. This platform has no game service to keep it, so it goes to the log.
namespace Achievements
{
/// Also for one that the player has already.
inline Event<AchievementType> OnUnlock;

/// May be called as often as the player earns it.
void Unlock(AchievementType type);
} // namespace Achievements

#include "state/player/Achievements.h"

#include <set>

#include "base/Enum.h"
#include "base/Log.h"

ENUM_MEMBERS(AchievementType, TutorialCompleted, FirstLevelUp, JoinClan, CreateClan, LeaderboardSearch,
             MillionGold, BillionGold, RefineItem, EnchantItem, BigLevel, MaxLevel, ReceiveBossKey, KillBoss,
             JoinMinigame, PlunderSmallVillage, PlunderRoyalClan, CookSpecialDish, EatBurger, CookPizza,
             FarmWatermelon, ListItemForSale, SendItemToVault, KillDragon, RefineGodlikeItem,
             EnterCombatWithOutstandingWeapon, SmithSilverJewelry, EquipDiamondJewelry,
             SmithAstronomicalArmour, BuyUpgrade, PurchaseFirstHouse, PurchaseLastHouse)

void Achievements::Unlock(AchievementType type)
{
    static std::set<AchievementType> logged;
    if (logged.insert(type).second)
        Log::Info("Achievement unlocked: " + EnumName(type));
    OnUnlock(type);
}

#include "state/account/Achievements.h"

#include "base/Enum.h"
#include "base/EnumKey.h"
#include "base/Log.h"
#include "base/OrderedMap.h"
#include "base/Record.h"
#include "engine/FileLock.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "ui/popups/Popups.h"

ENUM_MEMBERS(AchievementType, TutorialCompleted, FirstLevelUp, JoinClan, CreateClan, LeaderboardSearch,
             MillionGold, BillionGold, RefineItem, EnchantItem, BigLevel, MaxLevel, ReceiveBossKey, KillBoss,
             JoinMinigame, PlunderSmallVillage, PlunderRoyalClan, CookSpecialDish, EatBurger, CookPizza,
             FarmWatermelon, ListItemForSale, SendItemToVault, KillDragon, RefineGodlikeItem,
             EnterCombatWithOutstandingWeapon, SmithSilverJewelry, EquipDiamondJewelry,
             SmithAstronomicalArmour, BuyUpgrade, PurchaseFirstHouse, PurchaseLastHouse)

namespace
{
using Dates = OrderedMap<AchievementType, DateTime>;

constexpr auto File = "achievements.json";
std::optional<Dates> unlocked;
bool areStored = true; ///< else it is tried again with whatever is achieved next, also once more

Dates Read()
try {
    Dates dates;
    const auto text = PersistentData::Read(File);
    const auto json = ParseJson(text.value_or("{}"));
    for (const auto &entry : json.as_object())
        if (const auto type = EnumFromName<AchievementType>(entry.key()))
            dates.Set(*type, ReadRecord<DateTime>(entry.value()));
    return dates;
} catch (const std::exception &error) {
    Log::Error(std::string("The achievements cannot be read: ") + error.what());
    return {};
}

/// Reads the file again, since another game may have added to it.
void Store()
{
    FileLock lock("achievements.lock");
    lock.Take();
    for (const auto &[known, date] : Read())
        unlocked->Set(known, date);
    areStored = PersistentData::Write(File, WriteRecord(*unlocked));
}
} // namespace

void Achievements::SignIn()
{
    unlocked = Read();
}

void Achievements::Unlock(AchievementType type)
{
    if (!unlocked)
        Log::Warning("Trying to unlock an achievement but we are not signed in to services");
    else if (!unlocked->Contains(type)) {
        unlocked->Set(type, GameTime::Now());
        Store();
        Log::Info("Achievement unlocked: " + EnumName(type));
        Popups::ShowLocalizedToast("achievement_unlocked", NameKey(type));
    } else if (!areStored) {
        Store();
    }
    OnUnlock(type);
}

std::optional<DateTime> Achievements::WhenUnlocked(AchievementType type)
{
    const auto *date = unlocked ? unlocked->Find(type) : nullptr;
    return date ? std::optional(*date) : std::nullopt;
}

std::string Achievements::NameKey(AchievementType type)
{
    return "achievement_" + EnumKey(type);
}

#include "state/account/Achievements.h"

#include "base/Enum.h"
#include "base/EnumKey.h"
#include "base/Log.h"
#include "base/OrderedMap.h"
#include "base/Record.h"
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
using UnlockDates = OrderedMap<AchievementType, DateTime>;

/// Earlier versions saved the achievements of all accounts on the device in this file.
constexpr auto SharedFile = "achievements.json";

std::string fileName; ///< Name of the signed-in player's file.
std::optional<UnlockDates> unlockDates;
bool isSaved = true; ///< False if the last write failed. The next achievement saves the file again.

std::string GetFileName(std::string_view username)
{
    return "Achievements/" + PersistentData::FileName(username) + ".json";
}

UnlockDates Parse(const std::string &text)
try {
    UnlockDates dates;
    const auto json = ParseJson(text);
    for (const auto &entry : json.as_object())
        if (const auto type = EnumFromName<AchievementType>(entry.key()))
            dates.Set(*type, ReadRecord<DateTime>(entry.value()));
    return dates;
} catch (const std::exception &error) {
    Log::Error(std::string("The achievements cannot be read: ") + error.what());
    return {};
}

/// Reads the file that earlier versions shared between all accounts. Skips achievements that are older than
/// this account, because they belong to another one.
UnlockDates ReadSharedFile(DateTime accountCreated)
{
    UnlockDates dates;
    for (const auto &[type, date] : Parse(PersistentData::Read(SharedFile).value_or("{}")))
        if (date >= accountCreated)
            dates.Add(type, date);
    return dates;
}

void Save()
{
    isSaved = PersistentData::Write(fileName, WriteRecord(*unlockDates));
}
} // namespace

void Achievements::Load(std::string_view username, DateTime accountCreated)
{
    fileName = GetFileName(username);
    const auto text = PersistentData::Read(fileName);
    unlockDates = text ? Parse(*text) : ReadSharedFile(accountCreated);
}

void Achievements::Rename(std::string_view username)
{
    if (!unlockDates)
        return;
    const auto previousFileName = std::exchange(fileName, GetFileName(username));
    std::error_code ignored; // The file is missing if the player has no achievements yet.
    std::filesystem::rename(PersistentData::Folder() / previousFileName, PersistentData::Folder() / fileName,
                            ignored);
}

void Achievements::Unlock(AchievementType type)
{
    if (!unlockDates)
        Log::Warning("Trying to unlock an achievement but we are not signed in to services");
    else if (!unlockDates->Contains(type)) {
        unlockDates->Set(type, GameTime::Now());
        Save();
        Log::Info("Achievement unlocked: " + EnumName(type));
        Popups::ShowLocalizedToast("achievement_unlocked", NameKey(type));
    } else if (!isSaved) {
        Save();
    }
    OnEarned(type);
}

std::optional<DateTime> Achievements::GetUnlockTime(AchievementType type)
{
    const auto *date = unlockDates ? unlockDates->Find(type) : nullptr;
    return date ? std::optional(*date) : std::nullopt;
}

std::string Achievements::NameKey(AchievementType type)
{
    return "achievement_" + EnumKey(type);
}

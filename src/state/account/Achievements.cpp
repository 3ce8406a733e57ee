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
using Dates = OrderedMap<AchievementType, DateTime>;

/// Earlier versions saved the achievements of all accounts on the device in this file.
constexpr auto SharedFile = "achievements.json";

std::string file; ///< Name of the signed-in player's file.
std::optional<Dates> unlocked;
bool isSaved = true; ///< False if the last write failed. The next achievement saves the file again.

std::string FileOf(std::string_view username)
{
    return "Achievements/" + PersistentData::FileName(username) + ".json";
}

Dates Parse(const std::string &text)
try {
    Dates dates;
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
Dates ReadSharedFile(DateTime accountCreated)
{
    Dates dates;
    for (const auto &[type, date] : Parse(PersistentData::Read(SharedFile).value_or("{}")))
        if (date >= accountCreated)
            dates.Add(type, date);
    return dates;
}

void Save()
{
    isSaved = PersistentData::Write(file, WriteRecord(*unlocked));
}
} // namespace

void Achievements::SignIn(std::string_view username, DateTime accountCreated)
{
    file = FileOf(username);
    const auto text = PersistentData::Read(file);
    unlocked = text ? Parse(*text) : ReadSharedFile(accountCreated);
}

void Achievements::Rename(std::string_view username)
{
    if (!unlocked)
        return;
    const auto before = std::exchange(file, FileOf(username));
    std::error_code ignored; // The file is missing if the player has no achievements yet.
    std::filesystem::rename(PersistentData::Folder() / before, PersistentData::Folder() / file, ignored);
}

void Achievements::Unlock(AchievementType type)
{
    if (!unlocked)
        Log::Warning("Trying to unlock an achievement but we are not signed in to services");
    else if (!unlocked->Contains(type)) {
        unlocked->Set(type, GameTime::Now());
        Save();
        Log::Info("Achievement unlocked: " + EnumName(type));
        Popups::ShowLocalizedToast("achievement_unlocked", NameKey(type));
    } else if (!isSaved) {
        Save();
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

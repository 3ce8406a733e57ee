/*
 * Changes a clan's members, credits, houses, upgrades and quests, and derives levels, limits and
 * permissions from them. The house is stored as an index, and the house functions convert between
 * index and pointer through `IdOf` and `House()`. Because `NoHouse` is -1, the house after "none"
 * is the one with index 0, without a special case. Member order is part of the state, so sorting
 * and renaming rebuild the whole member map. Purchases change the clan at once and rely on the
 * caller to have checked the price.
 */
#include "data/clan/Guild.h"

#include <algorithm>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/clan/HouseDatabase.h"
#include "data/inventory/InventoryLimits.h"
#include "data/player/Upgrade.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"

using HouseDatabase::GuildHouseList;
using NumericExtensions::ToInt;

namespace
{
// Rejects `NoHouse` as well as ids past the end, so an accepted id can be cast to `size_t` and
// used as an index.
bool IsHouseId(int id)
{
    return id >= 0 && id < std::ssize(GuildHouseList);
}

// Compares pointers, not contents, so a copy of a listed house is not found. An unlisted house
// gives `NoHouse`.
int IdOf(const House *house)
{
    const auto found = std::ranges::find(GuildHouseList, house);
    return found == GuildHouseList.end() ? Guild::NoHouse : int(found - GuildHouseList.begin());
}

void Pay(GuildVault &vault, const std::vector<ItemIdWithCost> &costs)
{
    for (const auto &[itemId, amount] : costs)
        vault.RemoveItem(ItemDatabase::GetItem(itemId), amount);
}

// Builds a new member map by adding the entries in the order of the vector.
Guild::Members InOrder(const std::vector<Guild::Members::Entry> &entries)
{
    Guild::Members members;
    for (const auto &[name, member] : entries)
        members.Add(name, member);
    return members;
}
} // namespace

bool Guild::IsIronmanClan() const
{
    return std::ranges::any_of(AllMembers,
                               [](const auto &entry) { return entry.second.GameMode == GameMode::Ironman; });
}

bool Guild::PlayerHasAdminPriviledges(const std::string &name) const
{
    const auto rank = GetPlayerRank(name);
    return rank == GuildRank::leader || rank == GuildRank::deputy;
}

bool Guild::PlayerHasVaultAccess(const std::string &name) const
{
    const auto &member = AllMembers.At(name);
    // The leader has access regardless of the flag; a deputy needs the flag like any other member.
    return member.HasVaultAccess || member.Rank == GuildRank::leader;
}

const Guild::Members::Entry *Guild::TryGetPlayerWithRank(GuildRank rank) const
{
    const auto found =
        std::ranges::find(AllMembers, rank, [](const auto &entry) { return entry.second.Rank; });
    // Points into `AllMembers`, so it must not be used after the map has been rebuilt or the entry
    // removed.
    return found == AllMembers.end() ? nullptr : &*found;
}

void Guild::ReorderMembersBasedOnRank()
{
    std::vector entries(AllMembers.begin(), AllMembers.end());
    // Descending order puts the leader first only as long as higher ranks have higher `GuildRank`
    // values.
    std::ranges::stable_sort(entries, std::greater(), [](const auto &entry) { return entry.second.Rank; });
    AllMembers = InOrder(entries);
}

void Guild::Promote(const std::string &name, GuildRank newRank)
{
    // Looked up first, so that an unknown name throws before the current leader loses the rank.
    auto &promoted = AllMembers.At(name);
    if (const auto *leader = TryGetPlayerWithRank(GuildRank::leader); leader && newRank == GuildRank::leader)
        AllMembers.At(leader->first).Rank = GuildRank::deputy;
    // Must follow the change of the old leader's rank. If the leader is promoted to leader again,
    // the rank goes to deputy and back, and the clan keeps its leader.
    promoted.Rank = newRank;
    ReorderMembersBasedOnRank();
}

void Guild::Demote(const std::string &name)
{
    // Applies to any previous rank. No successor is chosen if the member was the leader.
    AllMembers.At(name).Rank = GuildRank::member;
    ReorderMembersBasedOnRank();
}

void Guild::ClaimLeadership(const std::string &newLeader)
{
    // As in `Promote`, an unknown name throws before anything has changed.
    auto &claimant = AllMembers.At(newLeader);
    if (const auto *leader = TryGetPlayerWithRank(GuildRank::leader))
        AllMembers.At(leader->first).Rank = GuildRank::member;
    // Set last, so that a claimant who already is the leader stays the leader.
    claimant.Rank = GuildRank::leader;
}

std::string Guild::ReplaceLeader(const std::string &newLeader)
{
    const auto *leader = TryGetPlayerWithRank(GuildRank::leader);
    if (!leader)
        throw std::out_of_range("The clan has no leader who could leave");
    // A copy, because the entry that `leader` points to is removed below.
    const auto oldLeader = leader->first;
    // Comes before the removal, so that an unknown `newLeader` throws while the old leader is
    // still in the clan.
    AllMembers.At(newLeader).Rank = GuildRank::leader;
    AllMembers.Remove(oldLeader);
    return oldLeader;
}

void Guild::RenameMember(const std::string &oldName, const std::string &newName)
{
    // Without this check, two entries would end up with the same key. It also covers a new name
    // that equals the old one.
    if (AllMembers.Contains(newName))
        return;
    // The name is the key of the map, so it is changed in a copy of the entries, from which the
    // map is rebuilt in the same order.
    std::vector entries(AllMembers.begin(), AllMembers.end());
    for (auto &[name, member] : entries)
        if (name == oldName)
            name = newName;
    AllMembers = InOrder(entries);
}

void Guild::SetClanInfo(bool isRecruiting, ClanCategory category, std::string primaryLanguage,
                        int minimumTotalLevelRequired)
{
    // `RecruitmentMessage` is not among these settings and keeps its value.
    IsRecruiting = isRecruiting;
    Status = category;
    PrimaryLanguage = std::move(primaryLanguage);
    MinimumTotalLevelRequired = minimumTotalLevelRequired;
}

int Guild::GetLevelInSkill(Skill skill) const
{
    return SkillManager::GetLevelForExperience(SkillExperiences.At(skill));
}

int Guild::GetTotalLevel() const
{
    int total = 0;
    // Adds up the levels of the skills; this is not the level for the summed experience.
    for (const auto &[skill, experience] : SkillExperiences)
        total += SkillManager::GetLevelForExperience(experience);
    return total;
}

void Guild::UpdateSkills(const OrderedMap<Skill, float> &skillExperiences)
{
    // The check preserves the set of keys from `NoExperience`, which `GetTotalLevel` sums over.
    for (const auto &[skill, experience] : skillExperiences)
        if (SkillExperiences.Contains(skill))
            SetExperience(skill, experience);
}

OrderedMap<Skill, float> Guild::NoExperience()
{
    OrderedMap<Skill, float> experiences;
    // Goes through the members of the enum, so a new skill gets its entry without a change here.
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto skill = Skill(member.value); skill != Skill::None)
            experiences.Add(skill, 0);
    return experiences;
}

void Guild::SetClanCredits(int credits)
{
    if (credits > 0)
        ClanCredits = credits;
}

void Guild::AddClanCredits(int credits)
{
    // Adding as `double` avoids an overflow of `int` before `ToInt` clamps the sum: 2147483000 +
    // 1000 becomes 2147483647.
    ClanCredits = ToInt(double(ClanCredits) + credits);
}

void Guild::DeductClanCredits(int credits)
{
    // Calculated as `double` for the same reason. A balance of 100 minus 250 gives -150.
    ClanCredits = ToInt(double(ClanCredits) - credits);
}

int Guild::ApplyCreditModifiers(int credits) const
{
    // One ironman member is enough for the multiplier: 50 credits become 150.
    return IsIronmanClan() ? ToInt(double(credits) * IRONMAN_CREDIT_MULTIPLIER) : credits;
}

void Guild::SetUnlockedUpgrades(const std::vector<UpgradeType> &upgrades)
{
    UnlockedUpgrades = std::unordered_set(upgrades.begin(), upgrades.end());
}

bool Guild::UpgradeIsAvailable(UpgradeType type) const
{
    using enum UpgradeType;
    // Easy events need at least one of these three upgrades. Every other type is available,
    // including those that the clan already owns.
    return type != clan_upgrade_easy_events || UpgradeIsUnlocked(clan_upgrade_gatherer_event_cooldown) ||
           UpgradeIsUnlocked(clan_upgrade_crafting_event_cooldown) ||
           UpgradeIsUnlocked(clan_upgrade_turkey_chasers);
}

const House *Guild::House() const
{
    return HouseId && IsHouseId(*HouseId) ? GuildHouseList[size_t(*HouseId)] : nullptr;
}

int Guild::GetHouseBoost() const
{
    return House() ? House()->GlobalSkillingBoost : 0;
}

void Guild::SetHouseId(int houseId)
{
    HouseId = IsHouseId(houseId) ? std::optional(houseId) : std::nullopt;
    // `NoHouse` is the regular id of a clan without a house, so it clears the house without an
    // error.
    if (!HouseId && houseId != NoHouse)
        Log::Error("There is no clan house " + std::to_string(houseId));
}

void Guild::SetActiveHouse(const ::House *house)
{
    // `nullptr` becomes `NoHouse` here and so removes the clan's house.
    SetHouseId(IdOf(house));
}

bool Guild::HouseIsPurchasable(const ::House *house) const
{
    // Without a house, the right side is -1 + 1 = 0, so the clan can buy the first house.
    return IdOf(house) == IdOf(House()) + 1;
}

bool Guild::HouseIsViewable(const ::House *house) const
{
    // With house 2, the houses 0 to 3 are viewable.
    return IdOf(house) <= IdOf(House()) + 1;
}

const House *Guild::NextHouse() const
{
    const int next = IdOf(House()) + 1;
    // After the last house, `next` equals the size of the list and fails the check.
    return IsHouseId(next) ? GuildHouseList[size_t(next)] : nullptr;
}

bool Guild::PurchaseNextHouse()
{
    const auto *next = NextHouse();
    if (!next)
        return false;
    // Must come before the payment: from here on, `House()` is the new house, whose costs are
    // charged below. Before this call it is the old house, or `nullptr` for a first purchase.
    SetActiveHouse(next);
    DeductClanCredits(House()->ClanCreditCost);
    Pay(Vault, House()->Costs);
    return true;
}

void Guild::PurchaseUpgrade(const Upgrade &upgrade)
{
    // The caller must make sure that the upgrade is not unlocked yet. The set ignores a repeated
    // insertion, but credits and items would be charged again.
    AddUnlockedUpgrade(upgrade.Type);
    DeductClanCredits(upgrade.ClanCreditCost);
    Pay(Vault, upgrade.ItemCosts);
}

int Guild::GetMaxStorageCount() const
{
    return ToInt(double(GetMaxStorageCountWithoutIAP()) + PurchasedClanVaultSlots);
}

int Guild::GetMaxStorageCountWithoutIAP() const
{
    return SettingsDatabase::SharedSettings().BaseClanVaultSpace + (House() ? House()->InventorySpace : 0);
}

bool Guild::HasRoomInVault(const Item &item, std::int64_t amount) const
{
    // Gold is counted in `Vault.Gold` and takes no slot.
    if (item.ItemId == ItemDatabase::GOLD_ITEM_ID)
        return InventoryLimits::HasRoomForGold(Vault.Gold, amount);
    // The amount does not matter here, because a larger stack needs no further slot. In a vault
    // with 50 of 50 slots taken, more of a stored item fits, but a new item does not.
    return Vault.Items.Contains(item.ItemId) || int(Vault.Items.Size()) < GetMaxStorageCount();
}

void Guild::AddPurchasedSlotsToVault(int amount)
{
    PurchasedClanVaultSlots = ToInt(double(PurchasedClanVaultSlots) + amount);
}

int Guild::GetMaxPurchasableVaultSlots() const
{
    const auto &settings = SettingsDatabase::SharedSettings();
    return IsIronmanClan() ? settings.IAPMaxPurchasableClanVaultSpaceIronman
                           : settings.IAPMaxPurchasableClanVaultSpace;
}

void Guild::UpdateQuests(const std::optional<Quests> &skillingQuests,
                         const std::vector<std::string> &skillingContributors,
                         const std::optional<Quests> &combatQuests,
                         const std::vector<std::string> &combatContributors, DateTime nextGenerationTimestamp)
{
    NextQuestGenerationTime = nextGenerationTimestamp;
    DailySkillingQuests = skillingQuests.value_or(Quests());
    DailyCombatQuests = combatQuests.value_or(Quests());
    // A list that is present but empty still replaces the contributors; they are kept only if the
    // list is missing.
    if (skillingQuests)
        SkillingContributors = skillingContributors;
    else
        Log::Warning("Skilling quests are null.");
    if (combatQuests)
        CombatContributors = combatContributors;
    else
        Log::Warning("Combat quests are null.");
}

bool Guild::HasUnfinishedCombatQuest(int monsterTaskId) const
{
    // Checks each quest by itself, so a completed quest does not hide an unfinished one for the
    // same monster.
    return std::ranges::any_of(GetActiveCombatQuests(), [&](const DailyGuildQuest &quest) {
        return quest.EntityId == monsterTaskId && !quest.IsCompleted();
    });
}

std::vector<ItemStack> FindClanItems(const ItemSlots &slots)
{
    std::vector<ItemStack> found;
    // Skips empty slots and ids that `FindItem` does not know. The stacks are copied, and the
    // slots stay unchanged.
    for (const auto &stack : slots.Stacks())
        if (const auto *item = stack ? ItemDatabase::FindItem(stack->ItemId) : nullptr;
            item && item->TradeableWithClan)
            found.push_back(*stack);
    return found;
}

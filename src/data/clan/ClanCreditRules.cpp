/*
 * Looks up the credits for one action in a list from the shared settings and multiplies them by
 * the number of actions. Both public functions differ only in the list and in the field that
 * identifies the action.
 */
#include "data/clan/ClanCreditRules.h"

#include <algorithm>
#include <limits>

#include "data/items/Item.h"
#include "data/settings/SettingsDatabase.h"

namespace
{
template<class Entry, class Action>
std::optional<int> CreditsFor(const std::vector<Entry> &entries, Action Entry::*member, const Action &action,
                              std::int64_t count)
{
    const auto entry = std::ranges::find(entries, action, member);
    // No entry is reported differently from an entry that gives 0 credits.
    if (entry == entries.end())
        return std::nullopt;
    // `count` has 64 bits, so the product is capped before the cast to `int`: 3 credits for
    // 1000000000 chests give 2147483647.
    return int(std::min<std::int64_t>(entry->Credits * count, std::numeric_limits<int>::max()));
}
} // namespace

std::optional<int> ClanCreditRules::CreditsForChests(const Item &chest, std::int64_t count)
{
    return CreditsFor(SettingsDatabase::SharedSettings().ClanCreditsPerChest, &CreditPerChest::ChestName,
                      chest.Name, count);
}

std::optional<int> ClanCreditRules::CreditsForRefining(WeaponType grade, std::int64_t count)
{
    return CreditsFor(SettingsDatabase::SharedSettings().ClanCreditsPerRefinement,
                      &CreditPerRefinement::RefinementType, grade, count);
}

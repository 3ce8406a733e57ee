#include "data/clan/ClanCreditRules.h"

#include <algorithm>
#include <limits>

#include "data/items/Item.h"
#include "data/settings/SettingsDatabase.h"

namespace
{
template<class Entry, class Deed>
std::optional<int> CreditsFor(const std::vector<Entry> &listed, Deed Entry::*member, const Deed &deed,
                              std::int64_t times)
{
    const auto entry = std::ranges::find(listed, deed, member);
    if (entry == listed.end())
        return std::nullopt;
    return int(std::min<std::int64_t>(entry->Credits * times, std::numeric_limits<int>::max()));
}
} // namespace

std::optional<int> ClanCreditRules::CreditsForChests(const Item &chest, std::int64_t chests)
{
    return CreditsFor(SettingsDatabase::SharedSettings().ClanCreditsPerChest, &CreditPerChest::ChestName,
                      chest.Name, chests);
}

std::optional<int> ClanCreditRules::CreditsForRefining(WeaponType grade, std::int64_t times)
{
    return CreditsFor(SettingsDatabase::SharedSettings().ClanCreditsPerRefinement,
                      &CreditPerRefinement::RefinementType, grade, times);
}

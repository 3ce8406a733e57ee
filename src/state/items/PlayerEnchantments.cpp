#include "state/items/PlayerEnchantments.h"

#include "base/Log.h"
#include "base/Record.h"
#include "data/items/ItemDatabase.h"

void PlayerEnchantments::DeserializeItemEnchantments(std::string_view json)
{
    if (json.empty())
        return;
    const auto received = ReadRecord<decltype(enchantments.SkillsByItem)>(ParseJson(json));
    enchantments = {};
    for (const auto &[itemId, skills] : received)
        if (ItemDatabase::FindItem(itemId))
            enchantments.SkillsByItem.Add(itemId, skills);
        else
            Log::Error("Left out the enchantments of the unknown item " + std::to_string(itemId));
    OnEnchantmentsChanged();
}

void PlayerEnchantments::AddEnchantment(int itemId, Skill skill)
{
    enchantments.AddEnchantment(itemId, skill);
    OnEnchantmentsChanged();
}

void PlayerEnchantments::CopyEnchantmentsFromOneItemToAnother(int baseItemId, int targetItemId,
                                                              bool clearEnchantmentsFromOriginItem)
{
    enchantments.CopyEnchantmentsFromOneItemToAnother(baseItemId, targetItemId,
                                                      clearEnchantmentsFromOriginItem);
    OnEnchantmentsChanged();
}

void PlayerEnchantments::ClearIfNotOwned(int itemId)
{
    enchantments.ClearIfNotOwned(itemId);
    OnEnchantmentsChanged();
}

void PlayerEnchantments::ClearEnchantments(int itemId)
{
    enchantments.ClearEnchantments(itemId);
    OnEnchantmentsChanged();
}

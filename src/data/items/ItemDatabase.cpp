/*
 * Builds the lookup tables for items and answers questions about ids, variants, pets and prices.
 * Initialize enters each regular item and, if its slot allows variants, four placeholders for
 * them, then derives the tool and pet indexes from the same list. The tables point into the
 * collection, so its items must not move afterwards. A lookup turns a placeholder into a real Item
 * on first use, which callers of GetItem and FindItem do not notice.
 */
#include "data/items/ItemDatabase.h"

#include <utility>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/player/PotionDataDatabase.h"
#include "data/player/UpgradeDatabase.h"

STRICT_RECORD(Collection<Item>, _id, Items)

namespace
{
constexpr std::array CosmeticEffects = {WeaponEffectType::Flaming, WeaponEffectType::Ghostly,
                                        WeaponEffectType::Void, WeaponEffectType::Nature};

OrderedMap<Skill, const Item *> petsBySkill;

bool HasVariants(const Item &item)
{
    return item.EquipmentSlot != EquipmentSlot::None && item.EquipmentSlot != EquipmentSlot::Ammunition &&
           item.EquipmentSlot != EquipmentSlot::Pet;
}

/// Returns the id of the item's cosmetic variant with this effect. The variants of item 57 have the ids
/// 571001 to 571004.
int GetVariantId(int itemId, WeaponEffectType effect)
{
    // Four digits below the item id are reserved for the variant. For negative ids they are
    // subtracted, so item -5 with effect 1 gets -51001. Item ids above 214,748 no longer fit and
    // throw.
    const int lastDigits = 1'000 + int(effect);
    const auto id = std::int64_t(itemId) * 10'000 + (itemId < 0 ? -lastDigits : lastDigits);
    if (!std::in_range<int>(id))
        throw std::out_of_range("Item " + std::to_string(itemId) + " has no room for its variants' ids");
    return int(id);
}

void AddVariants(Item &item)
{
    auto ids = std::make_shared<OrderedMap<int, WeaponEffectType>>();
    for (const auto effect : CosmeticEffects) {
        const int id = GetVariantId(item.ItemId, effect);
        ids->Add(id, effect);
        // Stores only a pointer to the item and the id. A variant reads EffectItemIds on first
        // use, so none may be used before the map is set below.
        ItemDatabase::ItemList.Add(id, ItemEntry(item, id));
    }
    item.EffectItemIds = std::move(ids);
}

void IndexTools(const std::vector<Item> &items)
{
    ItemDatabase::ToolsBySkill.Clear();
    for (const auto &item : items) {
        if (!item.IsTool || item.CosmeticScrollEffect != WeaponEffectType::None || !item.SkillBoost ||
            item.SkillBoost->Skill == Skill::None || item.WeaponType == WeaponType::None)
            continue;
        // The variants' ids are listed along with the tool's own, so AddVariants must have run
        // before this.
        if (!item.EffectItemIds)
            throw std::invalid_argument("The tool " + item.Name + " is worn where nothing has variants");
        auto *tools = ItemDatabase::ToolsBySkill.Find(item.SkillBoost->Skill);
        if (!tools)
            tools = &ItemDatabase::ToolsBySkill.Add(item.SkillBoost->Skill, {});
        tools->push_back(item.ItemId);
        for (const auto &[variantId, effect] : *item.EffectItemIds)
            tools->push_back(variantId);
    }
}

void IndexPets(const std::vector<Item> &items)
{
    petsBySkill.Clear();
    // If several pets share a skill, the first one in the game data wins.
    for (const auto &item : items)
        if (item.EquipmentSlot == EquipmentSlot::Pet && !petsBySkill.Contains(item.AssociatedSkill))
            petsBySkill.Add(item.AssociatedSkill, &item);
}
} // namespace

void ItemDatabase::Initialize(Collection<Item> &items)
{
    ItemList.Clear();
    auto &all = items.All();
    for (auto &item : all) {
        ItemList.Add(item.ItemId, ItemEntry(item));
        if (HasVariants(item))
            AddVariants(item);
    }
    IndexTools(all);
    IndexPets(all);
    // A worn item with variants counts as five in the first number and as one in the second.
    Log::Info("We've loaded " + std::to_string(ItemList.Size()) + " items, of which " +
              std::to_string(all.size()) + " are regular, non-cosmetic items.");
}

const Item &ItemDatabase::GetItem(int itemId)
{
    if (const auto *item = FindItem(itemId))
        return *item;
    throw std::out_of_range("There is no item " + std::to_string(itemId));
}

const Item *ItemDatabase::FindItem(int itemId)
{
    const auto *item = ItemList.Find(itemId);
    // The entry converts to a pointer here, which creates a variant's Item if it was not used
    // before.
    return item ? *item : nullptr;
}

std::vector<const Item *> ItemDatabase::GetItems(const std::vector<int> &itemIds)
{
    std::vector<const Item *> items;
    for (const int itemId : itemIds)
        items.push_back(&GetItem(itemId));
    return items;
}

const Item *ItemDatabase::GetPetOfSkill(Skill skill)
{
    const auto *pet = petsBySkill.Find(skill);
    return pet ? *pet : nullptr;
}

const Item *ItemDatabase::TryGetItemIdOfCosmeticVariant(int itemId, WeaponEffectType effect)
{
    const auto *item = ItemList.Find(itemId);
    if (!item || !(*item)->EffectItemIds)
        return nullptr;
    // Variants share the map of their original, so the search also leads from one effect to
    // another. None is not in the map and gives nullptr.
    for (const auto &[variantId, variantEffect] : *(*item)->EffectItemIds)
        if (variantEffect == effect)
            return &GetItem(variantId);
    return nullptr;
}

int ItemDatabase::GetItemSellValue(const Item &item, const PlayerFacts &player)
{
    using NumericExtensions::MultiplyByPercentage;
    using enum UpgradeType;
    int value = item.BaseValue;
    // Each raise starts from the already raised whole number, so bonuses compound and their order
    // can affect rounding.
    const auto raise = [&](int percentage) { value = MultiplyByPercentage(value, float(percentage)); };

    raise(UpgradeDatabase::GetClanBenefit(clan_upgrade_an_offer_they_cant_refuse, player));
    // The potion and the upgrade give the same bonus, and having both counts once.
    if (player.PotionEffectIsActive(PotionType::Negotiation) ||
        player.GetOwnedTierCount(upgrade_last_negotiation) > 0)
        raise(PotionDataDatabase::GetStrength(PotionType::Negotiation));
    if (item.AssociatedSkill == Skill::Carpentry && item.Name.find("plank") != std::string::npos &&
        player.GetOwnedTierCount(upgrade_prestigious_woodworking) > 0)
        raise(UpgradeDatabase::GetTierStrength(upgrade_prestigious_woodworking, 0));
    return value;
}

std::string ItemDatabase::GetItemSpriteName(const Item &item)
{
    if (item.IsCosmeticVariant())
        return GetItem(item.OriginalItemId).Name;
    // Metal and jewel are joined before the search, so gold_earrings does not match gold_ring,
    // while gold_ring_enchanted does.
    for (const auto *metal : {"silver_", "gold_", "diamond_"})
        for (const auto *jewel : {"ring", "amulet", "bracelet", "earrings"})
            if (const auto name = std::string(metal) + jewel; item.Name.find(name) != std::string::npos)
                return name;
    return item.Name;
}

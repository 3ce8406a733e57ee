#include "data/ItemDatabase.h"

#include <algorithm>
#include <deque>
#include <utility>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "data/PotionDataDatabase.h"
#include "data/UpgradeDatabase.h"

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

/// 57 has the variants 571001 to 571004.
int GetVariantId(int itemId, WeaponEffectType effect)
{
    const int lastDigits = 1'000 + int(effect);
    const auto id = std::int64_t(itemId) * 10'000 + (itemId < 0 ? -lastDigits : lastDigits);
    if (!std::in_range<int>(id))
        throw std::out_of_range("Item " + std::to_string(itemId) + " has no room for its variants' ids");
    return int(id);
}

void AddVariants(Item &item, std::vector<Item> &variants)
{
    // The variants share the item's list, so it must be complete before they are copied.
    auto ids = std::make_shared<OrderedMap<int, WeaponEffectType>>();
    for (const auto effect : CosmeticEffects)
        ids->Add(GetVariantId(item.ItemId, effect), effect);
    item.EffectItemIds = ids;

    // Each gets a name of its own, so the item's is not copied with the rest.
    auto name = std::exchange(item.Name, {});
    for (const auto &[id, effect] : *ids) {
        auto &variant = variants.emplace_back(item);
        variant.ItemId = id;
        variant.OriginalItemId = item.ItemId;
        variant.CosmeticScrollEffect = effect;
        variant.CanNotBeTraded = true;
        const auto suffix = GetEffectSuffix(effect);
        variant.Name.reserve(name.size() + suffix.size());
        variant.Name.append(name).append(suffix);
        ItemDatabase::ItemList.Add(id, &variant);
    }
    item.Name = std::move(name);
}

void IndexTools()
{
    ItemDatabase::ToolsBySkill.Clear();
    for (const auto &[id, item] : ItemDatabase::ItemList) {
        if (!item->IsTool || item->CosmeticScrollEffect != WeaponEffectType::None || !item->SkillBoost ||
            item->SkillBoost->Skill == Skill::None || item->WeaponType == WeaponType::None)
            continue;
        if (!item->EffectItemIds)
            throw std::invalid_argument("The tool " + item->Name + " is worn where nothing has variants");
        auto *tools = ItemDatabase::ToolsBySkill.Find(item->SkillBoost->Skill);
        if (!tools)
            tools = &ItemDatabase::ToolsBySkill.Add(item->SkillBoost->Skill, {});
        tools->push_back(id);
        for (const auto &[variantId, effect] : *item->EffectItemIds)
            tools->push_back(variantId);
    }
}

void IndexPets()
{
    petsBySkill.Clear();
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (item->EquipmentSlot == EquipmentSlot::Pet && !petsBySkill.Contains(item->AssociatedSkill))
            petsBySkill.Add(item->AssociatedSkill, item);
}
} // namespace

void ItemDatabase::Initialize(Collection<Item> &items)
{
    // Slots and popups keep records of earlier loads, so the variants of all loads stay.
    static std::deque<std::vector<Item>> variantsOfAllLoads;

    ItemList.Clear();
    auto &all = items.All();
    auto &variants = variantsOfAllLoads.emplace_back();
    variants.reserve(size_t(std::ranges::count_if(all, HasVariants)) * CosmeticEffects.size());
    for (auto &item : all) {
        ItemList.Add(item.ItemId, &item);
        if (HasVariants(item))
            AddVariants(item, variants);
    }
    IndexTools();
    IndexPets();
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
    const auto raise = [&](int percentage) { value = MultiplyByPercentage(value, float(percentage)); };

    raise(UpgradeDatabase::GetClanBenefit(clan_upgrade_an_offer_they_cant_refuse, player));
    if (player.PotionEffectIsActive(PotionType::Negotiation) ||
        player.GetOwnedTiers(upgrade_last_negotiation) > 0)
        raise(PotionDataDatabase::GetStrength(PotionType::Negotiation));
    if (item.AssociatedSkill == Skill::Carpentry && item.Name.find("plank") != std::string::npos &&
        player.GetOwnedTiers(upgrade_prestigious_woodworking) > 0)
        raise(UpgradeDatabase::GetTierStrength(upgrade_prestigious_woodworking, 0));
    return value;
}

std::string ItemDatabase::GetItemSpriteName(const Item &item)
{
    if (item.IsCosmeticVariant())
        return GetItem(item.OriginalItemId).Name;
    for (const auto *metal : {"silver_", "gold_", "diamond_"})
        for (const auto *jewel : {"ring", "amulet", "bracelet", "earrings"})
            if (const auto name = std::string(metal) + jewel; item.Name.find(name) != std::string::npos)
                return name;
    return item.Name;
}

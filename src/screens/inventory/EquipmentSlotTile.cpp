#include "screens/inventory/EquipmentSlotTile.h"

#include <map>

#include "engine/LocalizationManager.h"

namespace
{
struct SlotAppearance {
    std::string_view NameKey;
    std::string_view Icon;
};

const SlotAppearance &AppearanceOf(EquipmentSlot slot)
{
    static const std::map<EquipmentSlot, SlotAppearance> appearances = {
        {EquipmentSlot::Boots, {"slot_boots", "boots"}},
        {EquipmentSlot::Jewellery, {"slot_jewellery", "ring"}},
        {EquipmentSlot::Gloves, {"slot_gloves", "gloves"}},
        {EquipmentSlot::Legs, {"slot_legs", "legs"}},
        {EquipmentSlot::Body, {"slot_body", "body"}},
        {EquipmentSlot::LeftHand, {"slot_left_hand", "shield"}},
        {EquipmentSlot::RightHand, {"slot_right_hand", "weapon"}},
        {EquipmentSlot::Amulet, {"slot_amulet", "amulet"}},
        {EquipmentSlot::Ammunition, {"slot_ammunition", "quiver"}},
        {EquipmentSlot::Cape, {"slot_cape", "cape"}},
        {EquipmentSlot::Head, {"slot_head", "helm"}},
        {EquipmentSlot::Bracelet, {"slot_bracelet", "bracelet"}},
        {EquipmentSlot::Belt, {"slot_belt", "belt"}},
        {EquipmentSlot::Pet, {"slot_pet", "pet"}},
        {EquipmentSlot::Earrings, {"slot_earrings", "earrings"}},
    };
    return appearances.at(slot);
}
} // namespace

EquipmentSlotTile::EquipmentSlotTile(ViewModel *parent, EquipmentSlot slot) : ItemSlotTile(parent), slot(slot)
{
    placeholder.SetIcon(AppearanceOf(SlotOfItems()).Icon);
}

/// Shows the name of an empty slot. The constructor cannot do this, because popups are created before the
/// texts are loaded.
void EquipmentSlotTile::OnShown()
{
    if (!Item())
        ShowEquipped(nullptr, {});
}

void EquipmentSlotTile::ShowEquipped(const ::Item *item, std::string_view amount)
{
    ShowItem(item, amount, LocalizationManager::GetLocalizedValue(AppearanceOf(SlotOfItems()).NameKey));
}

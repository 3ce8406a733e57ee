/*
 * Fills the equipment and skill tiles of another player, either from JSON or from ready-made
 * collections; the equipment tiles are created once and reused by both ways.
 */
#include "screens/player/RemotePlayerPanel.h"

#include "screens/inventory/EquipmentFigure.h"
#include "state/inventory/PlayerEquipment.h"
#include "state/skilling/PlayerSkills.h"

RemotePlayerPanel::RemotePlayerPanel(ViewModel *parent) : ViewModel(parent)
{
    for (const auto slot : EquipmentFigure::Order)
        equipment.Add(slot);
}

void RemotePlayerPanel::Setup(std::string_view skillsJson, std::string_view equipmentJson)
{
    // Both texts are parsed before a tile changes, so an exception leaves the panel as it was.
    const auto experiences = PlayerSkills::DeserializeExperiencesIntoCollection(skillsJson);
    const auto worn = PlayerEquipment::DeserializeEquipmentIntoCollection(equipmentJson);
    GuildMemberSkillEntry::ShowAll(skills, experiences.value_or(PlayerSkills::Experiences()));
    for (auto &slotTile : equipment) {
        const auto slot = slotTile.SlotOfItems();
        // Slots where nothing is worn are set too, with `nullptr`, so no tile is skipped when
        // another player follows.
        slotTile.SetItemSprite(worn && worn->contains(slot) ? worn->at(slot) : nullptr, false);
    }
}

void RemotePlayerPanel::Setup(const OrderedMap<Skill, int> &levels, const std::vector<int> &equippedItems)
{
    skills.Fill(levels, [](GuildMemberSkillEntry &tile, const auto &level) {
        tile.Setup(level.first, level.second);
    });
    RemotePlayerEquipmentSlot::ShowAll(equipment, equippedItems);
}

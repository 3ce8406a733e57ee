/*
 * Maps an event type to its localized title and description, for both the event list and the party
 * view.
 */
#include "screens/clanevents/events/EventTexts.h"

#include "base/Log.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/LocalizationManager.h"

using LocalizationManager::GetLocalizedValue;

std::string EventTexts::Title(ClanEventType type)
{
    switch (type) {
    case ClanEventType::Gathering:
        return GetLocalizedValue("gathering_event_title");
    case ClanEventType::Crafting:
        return GetLocalizedValue("crafting_event_title");
    case ClanEventType::CombatBigExpDaily:
        return GetLocalizedValue("combat_experience_event");
    case ClanEventType::CombatBigLootDaily:
        return GetLocalizedValue("combat_loot_event");
    // None also ends up here: the error is logged and the title stays empty, so callers should
    // check for a missing event first.
    default:
        Log::Error("Unknown event type: " + EnumName(type) + ". Can't set title text.");
        return {};
    }
}

// Combat events have one description each and ignore `isInParty`. The multiplier is read from the
// settings, so the text follows the value that the experience rate uses.
std::string EventTexts::Description(ClanEventType type, bool isInParty)
{
    if (type == ClanEventType::CombatBigExpDaily)
        return GetLocalizedValue(
            "combat_experience_event_description",
            std::to_string(SettingsDatabase::SharedSettings().CombatExperienceEventExpMultiplier));
    if (type == ClanEventType::CombatBigLootDaily)
        return GetLocalizedValue("combat_loot_event_description");
    // Gathering and crafting share these texts, and so would a new type without its own case.
    return GetLocalizedValue(isInParty ? "event_description_party" : "event_description");
}

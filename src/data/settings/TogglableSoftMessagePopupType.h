#pragma once

/// The toasts that players can turn off. The names are saved in the preferences.
enum class TogglableSoftMessagePopupType {
    None,
    collected_clan_credits,
    clan_member_logged_in,
    clan_member_logged_out,
    clan_event_local_player_received_loot,
    clan_event_remote_player_received_loot,
    clan_event_invitation,
    clan_recruitment_setting_update,
    rare_monster_drop,
    clan_quest_save_triggered,
    clan_member_add_item_to_vault,
    clan_member_withdraw_item_from_vault,
    clan_quest_completed,
    loadout_change_successful,
    party_chat_creation,
    raid_ingredients_empty
};

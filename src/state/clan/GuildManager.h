#pragma once

#include "base/Event.h"
#include "data/clan/Guild.h"
#include "state/SceneSingleton.h"

/// The player's clan.
///
/// Must be constructed before the player's data is set up. Otherwise the first cycle of a resumed task would
/// run without the clan's boosts.
class GuildManager : public SceneSingleton<GuildManager>
{
public:
    /// Raised when the player has joined or left a clan. The first time, at login, `PlayerData` does not
    /// exist yet.
    static inline Event<> OnGuildChanged;

    /// Raised when the clan's credits, skills, house, upgrades, quests or settings have changed.
    /// `GuildListener` and `ClanVault` have events for members and the vault.
    static inline Event<> OnGuildUpdated;

    /// May be modified directly, but use `SetGuild` to replace it.
    std::optional<Guild> OurGuild;
    /// Whether the leader has requested the deletion of the clan. Only known if that happened after the
    /// player signed in.
    bool DeletionIsRunning = false;

    /// Loads the clan from the session's login data.
    GuildManager();

    /// Returns `nullptr` if the player has no clan, or outside the game scene.
    static Guild *FindOurGuild();
    /// Throws if the player has no clan. In a message handler, that cancels the message, which only members
    /// should receive.
    static Guild &GetOurGuild();
    /// The player's own rank. `std::nullopt` without a clan.
    static std::optional<GuildRank> OurRank();
    /// Whether the player is the leader or a deputy of the clan.
    static bool PlayerIsAdmin();

    /// `std::nullopt` means that the player has left the clan. The player then loses all items that may only
    /// circulate within a clan.
    Guild *SetGuild(std::optional<Guild> guild);

    /// Updates the experience of the skills that clans have. Other skills are ignored.
    void UpdateSkills(const OrderedMap<Skill, float> &skillExperiences);

    /// Applies the clan's bonuses to the credits and adds them to the player's total. Returns the amount, or
    /// 0 without a clan. The clan's own credits change only when the server sends them.
    int RunCreditsThroughModifiersAndAddToPlayer(int credits);
    /// Adds credits to the player's total and shows a toast about them.
    void EarnCredits(int credits, std::optional<double> secondsOfToast = {});

    // The game does not use this function.
    void ClearSkillExperiences();
};

#pragma once

#include "base/Event.h"
#include "data/clan/Guild.h"
#include "state/SceneSingleton.h"

/// The player's clan.
class GuildManager : public SceneSingleton<GuildManager>
{
public:
    /// Raised when the player has joined or left a clan. Also raised at login, before `PlayerData` exists.
    static inline Event<> OnGuildJoinedOrLeft;

    /// Raised when the clan's credits, skills, house, upgrades, quests or settings have changed. Members and
    /// the vault have their own events, in `GuildListener` and `ClanVault`.
    static inline Event<> OnGuildDetailsChanged;

    /// The player's clan, or `std::nullopt`. Its members can be modified directly. Use `SetGuild` to replace
    /// the clan.
    std::optional<Guild> OurGuild;
    /// Whether the leader has requested the deletion of the clan. Also false if the leader made the request
    /// before the player signed in, because the login data does not contain it.
    bool DeletionIsRunning = false;

    /// Loads the clan from the session's login data.
    GuildManager();

    /// The player's clan. `nullptr` if the player has no clan or the game scene is not loaded.
    static Guild *FindOurGuild();
    /// The player's clan. Throws if the player has none. In a message handler, the exception ends the
    /// handling of the message.
    static Guild &GetOurGuild();
    /// The player's rank in the clan. `std::nullopt` if the player has no clan.
    static std::optional<GuildRank> OurRank();
    /// Whether the player is the leader or a deputy of the clan.
    static bool PlayerIsAdmin();

    /// Replaces the player's clan. With `std::nullopt`, the player leaves the clan and loses all items that
    /// only clan members may own.
    Guild *SetGuild(std::optional<Guild> guild);

    /// Updates the clan's experience in each skill. Skills that clans do not have are ignored.
    void UpdateSkills(const OrderedMap<Skill, float> &skillExperiences);

    /// Applies the clan's bonuses to the credits and adds the result to the player's total. Returns the
    /// result, or 0 if the player has no clan. The clan's total changes only when the server sends it.
    int RunCreditsThroughModifiersAndAddToPlayer(int credits);
    /// Adds credits to the player's total and shows them in a toast.
    void EarnCredits(int credits, std::optional<double> toastSeconds = {});

    // Currently unused.
    void ClearSkillExperiences();
};

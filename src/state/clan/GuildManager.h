#pragma once

#include "base/Event.h"
#include "data/clan/Guild.h"
#include "state/SceneSingleton.h"

/// The clan that the player belongs to.
///
/// It must know the clan before the player is set up, or a task that he resumes runs its first cycle without
/// the clan's boosts.
class GuildManager : public SceneSingleton<GuildManager>
{
public:
    /// `OurGuild` is another clan, or none. The clan of the login comes before there is a `PlayerData`.
    static inline Event<> OnGuildChanged;

    /// Its credits, skills, house, upgrades, quests or settings have changed. Its members and its vault have
    /// events of their own.
    static inline Event<> OnGuildUpdated;

    /// Changed in place; replaced only by `SetGuild`.
    std::optional<Guild> OurGuild;
    /// Its leader has asked for the clan's deletion. Only known of what happened since he signed in.
    bool DeletionIsRunning = false;

    /// With the clan of the session's login data.
    GuildManager();

    /// Null without a clan, and outside the game scene.
    static Guild *FindOurGuild();
    /// Throws without a clan, which ends a message that only members should get.
    static Guild &GetOurGuild();
    /// The player's own. Nothing without a clan.
    static std::optional<GuildRank> OurRank();
    /// The player is the leader or a deputy of his clan.
    static bool PlayerIsAdmin();

    /// None means that the player has left his clan: he loses the stacks that circulate only within one.
    Guild *SetGuild(std::optional<Guild> guild);

    /// Takes the experience of those skills that a clan has.
    void UpdateSkills(const OrderedMap<Skill, float> &skillExperiences);

    /// Adds to the player's own count, and answers how many; 0 without a clan. The clan's pool follows with
    /// the server's next word on it.
    int RunCreditsThroughModifiersAndAddToPlayer(int credits);
    /// The same, and tells the player.
    void EarnCredits(int credits, std::optional<double> secondsOfToast = {});

    // Without a caller in the game.
    void ClearSkillExperiences();
};

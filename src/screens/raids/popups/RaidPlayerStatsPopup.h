#pragma once

#include "base/OrderedMap.h"
#include "screens/player/GuildMemberSkillEntry.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows the skill levels of a party member that matter in the raid. The leader can remove the member here
/// before the raid begins.
class RaidPlayerStatsPopup : public BaseHardPopup
{
    VIEW_MODEL(RaidPlayerStatsPopup)
    WIDGET(title)
    ROWS(GuildMemberSkillEntry, skills)
    WIDGET(kick)
    WIDGET(kickAndBlock)

public:
    RaidPlayerStatsPopup();

    /// Opens the popup. For another player, first requests the levels from the server.
    static void LoadAndOpen(const std::string &username);

    void SetupLocalPlayer();
    void SetupRemotePlayer(const std::string &username, const OrderedMap<Skill, int> &levels);

private:
    void Setup(const std::string &name, const OrderedMap<Skill, int> &levels, bool mayKick);
    template<class Request>
    void AskToKick(const char *name) const;

    std::string username;
    Subscriptions responses; ///< Opens the popup when the server has sent the requested levels.
};

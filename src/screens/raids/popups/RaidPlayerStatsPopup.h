#pragma once

#include "base/OrderedMap.h"
#include "screens/player/GuildMemberSkillEntry.h"
#include "ui/popups/BaseHardPopup.h"

/// The levels of somebody in the raid's party that count there. Who leads it can send him away before the
/// raid begins.
class RaidPlayerStatsPopup : public BaseHardPopup
{
    SCREEN(RaidPlayerStatsPopup)
    WIDGET(title)
    ROWS(GuildMemberSkillEntry, skills)
    WIDGET(kick)
    WIDGET(kickAndBlock)

public:
    RaidPlayerStatsPopup();

    /// Opens it, for somebody else when the server has answered.
    static void Load(const std::string &username);

    void SetupLocalPlayer();
    void SetupRemotePlayer(const std::string &username, const OrderedMap<Skill, int> &levels);

private:
    void Setup(const std::string &name, const OrderedMap<Skill, int> &levels, bool mayKick);
    template<class Request>
    void AskToKick(const char *name) const;

    std::string username;
    Subscriptions answers; ///< which open it
};

/*
 * Opens a popup with the skill levels of one party member that matter in the active raid. The
 * player's own levels are read locally and shown at once. For anyone else `LoadAndOpen` only sends
 * a request; the popup opens later, when the answer reaches the subscription made in the
 * constructor, so the popup object must exist by then. Both paths end in `Setup`, which also
 * stores the name that the kick buttons use.
 */
#include "screens/raids/popups/RaidPlayerStatsPopup.h"

#include "data/raids/RaidActivities.h"
#include "data/skilling/SkillManager.h"
#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// Returns the skills that players use in a raid. In `ReckoningOfTheGods` the players also fight, so the
/// result includes the combat skills.
std::vector<Skill> FindSkillsOf(RaidType raid)
{
    std::vector<Skill> skills;
    // Puts the combat skills first, followed by the skills of the raid's activities.
    if (raid == RaidType::ReckoningOfTheGods)
        for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
            if (SkillManager::IsCombatSkill(skill))
                skills.push_back(skill);
    for (const auto &activity : RaidActivity::Of(raid))
        skills.push_back(
            SkillManager::GetSkillTypeFromTaskType(RaidActivity::GetTaskType(activity.TaskType)));
    return skills;
}
} // namespace

RaidPlayerStatsPopup::RaidPlayerStatsPopup()
{
    WhileActive(kick.OnClick, [this] { AskToKick<RequestKickRaidGroupMemberMessage>("kick"); });
    WhileActive(kickAndBlock.OnClick,
                [this] { AskToKick<RequestKickBlockRaidGroupMemberMessage>("kick_and_block"); });
    // Kept in `responses` rather than registered with `WhileActive`, because the popup is usually
    // still closed when the levels arrive.
    responses.Subscribe(NetworkEvents::OnRaidPlayerStatsReceived, [](const auto &stats) {
        Popups::Prepare<RaidPlayerStatsPopup>().SetupRemotePlayer(stats.Username, stats.Levels);
    });
}

void RaidPlayerStatsPopup::LoadAndOpen(const std::string &username)
{
    if (PlayerData::IsOwnName(username))
        Popups::Prepare<RaidPlayerStatsPopup>().SetupLocalPlayer();
    else
        NetworkClient::SendData(RequestRaidPlayerStatsMessage{.Username = username});
}

void RaidPlayerStatsPopup::SetupLocalPlayer()
{
    const auto &player = PlayerData::Instance();
    OrderedMap<Skill, int> levels;
    // The table of starting experience serves only as a list of skills; the experience values are
    // ignored.
    for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
        levels.Add(skill, player.GetLevel(skill));
    // Players cannot kick themselves, so both kick buttons are disabled.
    Setup(player.Username, levels, false);
}

void RaidPlayerStatsPopup::SetupRemotePlayer(const std::string &username,
                                             const OrderedMap<Skill, int> &levels)
{
    const auto &raid = RaidManager::Instance();
    // Kicking requires that the local player leads the party and that the raid has not begun. This
    // is evaluated once, when the popup is set up.
    Setup(username, levels, raid.LocalPlayerIsRaidLeader && !raid.IsInRaid());
}

void RaidPlayerStatsPopup::Setup(const std::string &name, const OrderedMap<Skill, int> &levels, bool mayKick)
{
    username = name;
    title.SetText(name);
    auto relevantSkills = FindSkillsOf(RaidManager::Instance().ActiveRaidType);
    // Drops skills for which no level was supplied. This must happen before the tiles are filled,
    // because they read `levels.At(skill)` for each remaining skill.
    std::erase_if(relevantSkills, [&](Skill skill) { return !levels.Contains(skill); });
    skills.Fill(relevantSkills,
                [&](GuildMemberSkillEntry &tile, Skill skill) { tile.Setup(skill, levels.At(skill)); });
    kick.SetInteractable(mayKick);
    kickAndBlock.SetInteractable(mayKick);
    Show();
}

// The definition can stay in this source file because the constructor here is what instantiates
// it. A use in another source file would need it in the header.
template<class Request>
void RaidPlayerStatsPopup::AskToKick(const char *name) const
{
    // The dialog gets its own copy of the name. If the popup is set up for another player before
    // the answer, the request still names the player who was asked about.
    Popups::Ask("are_you_sure",
                [username = username] { NetworkClient::SendAndWait(Request{.MemberUsername = username}); },
                {.actionKey = name, .dangerous = true});
}

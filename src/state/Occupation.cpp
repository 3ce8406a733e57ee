#include "state/Occupation.h"

#include <algorithm>
#include <array>
#include <map>

#include "state/account/GuestModeManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

using enum Activity;

namespace
{
constexpr std::array RunningFirst{Task,         Fight,      GroupFight, ClanEvent, BossFight, Raid,
                                  MonsterLobby, GroupLobby, EventParty, BossParty, RaidLobby};

enum class Way { Begin, Join, Apply };
enum class Answer { Refuse, RefuseAlone, Ask, Warn };

/// What the player reads while it is so. An `Answer::RefuseAlone` takes the place of the popup on top.
struct Obstacle {
    bool (*IsThere)();
    std::string_view Text;
    ::Answer Answer = Answer::Refuse;
};

bool IsInAny(std::initializer_list<Activity> activities)
{
    return std::ranges::any_of(activities, Occupation::IsIn);
}

bool HasFullInventory()
{
    return PlayerData::Instance().Inventory.IsFull();
}

bool HasNoRoomForBossLoot()
{
    const auto *monster = FightManager::Instance().Task();
    return monster && monster->IsBoss && HasFullInventory();
}

bool FightsOrWaitsForIt()
{
    return IsInAny({Fight, GroupFight, MonsterLobby, GroupLobby});
}

/// Another task ends the fight, and with it goes what nobody has collected. A group fights on.
bool WouldLoseLoot()
{
    return !FightManager::Instance().Loot.LootedItems().IsEmpty() && !Occupation::IsIn(GroupFight);
}

/// In a fight he has read already that there is little.
bool HasLittleRoom()
{
    return PartyInvitations::PlayerHasLittleRoom() && !FightsOrWaitsForIt() && !Occupation::IsIn(BossFight);
}

constexpr Obstacle Guest{[] { return GuestModeManager::Instance().IsGuest(); },
                         "feature_requires_registration"};
constexpr Obstacle Ironman{[] { return PlayerData::Instance().GameMode == GameMode::Ironman; },
                           "cant_do_that_in_ironman"};
constexpr Obstacle NoRoomForBossLoot{HasNoRoomForBossLoot, "boss_fight_inventory_full"};
constexpr Obstacle NoRoomForRaidLoot{HasFullInventory, "raid_inventory_full"};

constexpr Obstacle AnyFight{FightsOrWaitsForIt, "leave_combat_group_before_doing_that"};
constexpr Obstacle OwnGroup{[] { return Occupation::IsIn(GroupLobby); }, AnyFight.Text};
constexpr Obstacle FightOrGroup{[] {
                                    return IsInAny({GroupLobby, Fight, GroupFight});
                                },
                                "leave_combat_party_to_do_this"};
constexpr Obstacle Event{[] { return Occupation::IsIn(ClanEvent); }, "leave_minigame_before_doing_this"};
constexpr Obstacle EventOrOffer{[] { return MinigameManager::Instance().IsTakingPartOrInvited(); },
                                "cant_do_that_while_in_clan_event"};
constexpr Obstacle ClanBoss{[] { return Occupation::IsIn(BossFight); },
                            "leave_clan_boss_fight_before_doing_that", Answer::RefuseAlone};
constexpr Obstacle RaidParty{[] { return IsInAny({RaidLobby, Raid}); }, "cant_do_that_while_in_raid"};

constexpr Obstacle LosesLoot{WouldLoseLoot, "looted_items_would_be_lost", Answer::Warn};
constexpr Obstacle EndsFight{[] {
                                 return IsInAny({Fight, GroupFight});
                             },
                             "doing_this_will_cancel_combat_short", Answer::Ask};
constexpr Obstacle EndsAnyFight{FightsOrWaitsForIt, EndsFight.Text, Answer::Ask};
constexpr Obstacle LittleRoom{HasLittleRoom, "missing_inventory_space_clan_events", Answer::Ask};
constexpr Obstacle Invitation{[] { return true; }, "join_party_invite_confirmation", Answer::Ask};

/// What keeps him from what he wants, or is asked first. He reads the first that is there.
const std::map<std::pair<Way, Activity>, std::vector<Obstacle>> Obstacles{
    {{Way::Begin, Task}, {Event, LosesLoot}},
    {{Way::Begin, Fight}, {Event, RaidParty, NoRoomForBossLoot}},
    {{Way::Begin, GroupLobby}, {Guest, Ironman, Event, RaidParty}},
    {{Way::Join, GroupLobby}, {EventOrOffer, ClanBoss, Guest, EndsFight}},
    {{Way::Apply, GroupLobby}, {Ironman, RaidParty, Event, ClanBoss}},
    {{Way::Join, GroupFight}, {NoRoomForBossLoot, EventOrOffer}},
    {{Way::Begin, EventParty}, {EndsAnyFight}},
    {{Way::Join, EventParty}, {LittleRoom, Invitation}},
    {{Way::Begin, BossParty}, {Event, ClanBoss}},
    {{Way::Join, BossParty}, {ClanBoss, Event, LittleRoom, Invitation}},
    {{Way::Begin, RaidLobby}, {Guest, AnyFight, NoRoomForRaidLoot, EventOrOffer, ClanBoss}},
    {{Way::Join, RaidLobby}, {Guest, EventOrOffer, OwnGroup, NoRoomForRaidLoot, EndsFight}},
    {{Way::Apply, RaidLobby}, {Ironman, FightOrGroup}},
};

void Refuse(const Obstacle &obstacle)
{
    Popups::ShowLocalized(obstacle.Text, {}, {.HidePopupOnTop = obstacle.Answer == Answer::RefuseAlone});
}

/// Null when nothing keeps him from it.
const Obstacle *FindObstacle(Way way, Activity wanted)
{
    const auto &obstacles = Obstacles.at({way, wanted});
    const auto found = std::ranges::find_if(obstacles, [](const auto &one) { return one.IsThere(); });
    return found == obstacles.end() ? nullptr : &*found;
}

bool Request(Way way, Activity wanted, const std::function<void()> &request)
{
    const auto *obstacle = FindObstacle(way, wanted);
    if (!obstacle)
        request();
    else if (obstacle->Answer < Answer::Ask)
        Refuse(*obstacle);
    else
        Popups::Ask(obstacle->Text, request, {.dangerous = obstacle->Answer == Answer::Warn});
    return !obstacle;
}
} // namespace

Occupation::Occupation()
{
    const auto follow = [this](auto &...events) { (Follow(events, [] { OnChanged(); }), ...); };
    follow(TaskManager::OnStartTask, TaskManager::OnCancelTask, CombatStateManager::OnStateChanged,
           ClanEventParty::OnPartyChanged, MinigameManager::OnChanged, ClanBossParty::OnPartyChanged,
           ClanBossFightManager::OnStart, ClanBossFightManager::OnEnd, RaidsLobbyManager::OnPartyChanged,
           RaidManager::OnRaidBegan, RaidManager::OnRaidEnded);
}

bool Occupation::IsIn(Activity activity)
{
    using enum CombatState;
    const auto fight = CombatStateManager::Instance().State();
    switch (activity) {
    case Task:
        return TaskManager::Instance().ActiveTask.has_value();
    case Fight:
        return fight == InSoloCombat || fight == OutOfCombatViewSolo;
    case GroupFight:
        return fight == InGroupCombat || fight == OutOfCombatViewGroup;
    case ClanEvent:
        return MinigameManager::Instance().IsActiveAndLocalPlayerIsParticipating();
    case BossFight:
        return ClanBossFightManager::Instance().IsActive();
    case Raid:
        return RaidManager::Instance().IsInRaid();
    case MonsterLobby:
        return fight == InLobbySolo;
    case GroupLobby:
        return fight == InLobbyGroup;
    case EventParty:
        return ClanEventParty::Instance().EventType() != ClanEventType::None;
    case BossParty:
        return ClanBossParty::Instance().Boss();
    case RaidLobby:
        return RaidsLobbyManager::IsInRaidParty() && !IsIn(Raid);
    }
    return false;
}

std::optional<Activity> Occupation::Current()
{
    const auto found = std::ranges::find_if(RunningFirst, IsIn);
    return found == RunningFirst.end() ? std::nullopt : std::optional(*found);
}

bool Occupation::Begin(Activity wanted, const std::function<void()> &request)
{
    return Request(Way::Begin, wanted, request);
}

bool Occupation::Join(Activity wanted, const std::function<void()> &request)
{
    return Request(Way::Join, wanted, request);
}

bool Occupation::Apply(Activity wanted, const std::function<void()> &request)
{
    return Request(Way::Apply, wanted, request);
}

bool Occupation::KeepsFrom(Activity wanted)
{
    const auto *obstacle = FindObstacle(Way::Begin, wanted);
    const bool keeps = obstacle && obstacle->Answer < Answer::Ask;
    if (keeps)
        Refuse(*obstacle);
    return keeps;
}

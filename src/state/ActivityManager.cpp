#include "state/ActivityManager.h"

#include <algorithm>
#include <map>
#include <vector>

#include "data/clanevents/ClanBossDatabase.h"
#include "messages/CombatMessages.h"
#include "session/Requests.h"
#include "state/account/AccountLimits.h"
#include "state/account/GuestModeManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using enum Activity;
using enum CombatState;

namespace
{
template<CombatState... Any>
bool HasState()
{
    const auto state = CombatStateManager::Instance().State();
    return ((state == Any) || ...);
}

std::string GetMonsterName()
{
    const auto *monster = FightManager::Instance().Task();
    return monster ? monster->Name : "";
}

constexpr auto GetEventName = [] { return std::string("clan_event"); };
constexpr auto GetRaidName = [] { return std::string("raid"); };

struct ActivityInfo {
    ::Activity Activity;
    bool (*Applies)();
    std::string (*Name)();
};

/// For each activity: whether the player is in it, and the text key of its name, such as the monster's name.
/// The first match is the current activity, so running activities come before lobbies and parties.
/// In the states `OutOfCombatView…`, the fight continues while the player looks at another page.
constexpr ActivityInfo ActivityInfos[]{
    {Task, [] { return TaskManager::Instance().ActiveTask.has_value(); },
     [] { return TaskManager::Instance().ActiveTask->Task->Name; }},
    {Fight, HasState<InSoloCombat, OutOfCombatViewSolo>, GetMonsterName},
    {GroupFight, HasState<InGroupCombat, OutOfCombatViewGroup>, GetMonsterName},
    {ClanEvent, [] { return MinigameManager::Instance().IsActiveAndLocalPlayerIsParticipating(); },
     GetEventName},
    {ClanBossFight, [] { return ClanBossFightManager::Instance().IsActive(); },
     [] { return ClanBossFightManager::Instance().Boss()->BossNameLocalizationKey; }},
    {Raid, [] { return RaidManager::Instance().IsInRaid(); }, GetRaidName},
    {GroupLobby, HasState<InLobbyGroup>, GetMonsterName},
    {EventParty, [] { return ClanEventParty::Instance().EventType() != ClanEventType::None; }, GetEventName},
    {BossParty, [] { return ClanBossParty::Instance().Boss() != nullptr; },
     [] { return ClanBossParty::Instance().Boss()->BossNameLocalizationKey; }},
    {RaidLobby, [] { return RaidsLobbyManager::IsInRaidParty() && !RaidManager::Instance().IsInRaid(); },
     GetRaidName},
    // Comes last, because any other activity takes precedence. The player enters this lobby by just looking
    // at a monster.
    {MonsterLobby, HasState<InLobbySolo>, GetMonsterName},
};

/// The current activity, or `nullptr` if the player is idle.
const ActivityInfo *FindCurrentActivity()
{
    const auto *found = std::ranges::find_if(
        ActivityInfos, [](const ActivityInfo &activityInfo) { return activityInfo.Applies(); });
    return found == std::end(ActivityInfos) ? nullptr : found;
}

enum class StartMethod { Begin, Join, Apply };
/// What the player sees if an activity cannot start immediately: an error, an offer to register, or a
/// confirmation dialog. `ShowReasonInsteadOfPopup` also closes the popup on top. `Warn` marks the action as
/// dangerous.
enum class Reaction { ShowReason, ShowReasonInsteadOfPopup, Register, Ask, Warn };

/// Something that prevents an activity or requires a confirmation first. `Text` is the text key of the error
/// or question that the player sees.
struct Obstacle {
    bool (*Applies)();
    std::string_view Text;
    ::Reaction Reaction = Reaction::ShowReason;
};

template<Activity... Any>
bool In()
{
    return (ActivityManager::IsIn(Any) || ...);
}

/// Whether starting a task would lose uncollected loot. The loot of a group fight is collected instead.
bool WouldLoseLoot()
{
    return !FightManager::Instance().Loot.LootedItems().IsEmpty() && !In<GroupFight>();
}

bool IsFightingBossWithOthers()
{
    return In<ClanBossFight>() || (In<GroupFight>() && FightManager::Instance().Task()->IsBoss);
}

bool HasLootWithoutSpace()
{
    return !FightManager::Instance().Loot.CanLootAllItems();
}

bool HasFullInventory()
{
    return PlayerData::Instance().Inventory.IsFull();
}

bool HasNoSpaceForBossLoot()
{
    const auto *monster = FightManager::Instance().Task();
    return monster && monster->IsBoss && HasFullInventory();
}

/// Whether to warn that rewards may not fit into the inventory. Returns false during a fight, because the
/// player then gets another warning.
bool ShouldWarnAboutSpace()
{
    return ClanEventParty::PlayerHasLittleSpace() &&
           !In<Fight, GroupFight, MonsterLobby, GroupLobby, ClanBossFight>();
}

constexpr Obstacle GuestAccount{[] { return GuestModeManager::Instance().IsGuest(); },
                                "feature_requires_registration", Reaction::Register};
constexpr Obstacle IronmanAccount{[] { return PlayerData::Instance().GameMode == GameMode::Ironman; },
                                  "cant_do_that_in_ironman"};
constexpr Obstacle NoSpaceForBossLoot{HasNoSpaceForBossLoot, "boss_fight_inventory_full"};
constexpr Obstacle NoSpaceForRaidLoot{HasFullInventory, "raid_inventory_full"};

constexpr Obstacle InFightOrLobby{In<Fight, GroupFight, MonsterLobby, GroupLobby>,
                                  "leave_combat_group_before_doing_that"};
constexpr Obstacle InAnyLobby{In<MonsterLobby, GroupLobby>, "leave_monster_first"};
constexpr Obstacle InGroupLobby{In<GroupLobby>, InAnyLobby.Text};
constexpr Obstacle InFightOrGroup{In<Fight, GroupFight, GroupLobby>, "leave_combat_party_to_do_this"};
constexpr Obstacle InClanEvent{In<ClanEvent>, "leave_minigame_before_doing_this"};
constexpr Obstacle InClanBossFight{In<ClanBossFight>, "leave_clan_boss_fight_before_doing_that",
                                   Reaction::ShowReasonInsteadOfPopup};
constexpr Obstacle InRaid{In<Raid>, "cant_do_that_while_in_raid"};
/// The player is in a raid party that waits in its lobby, possibly while a task is running.
constexpr Obstacle InRaidLobby{In<RaidLobby>, "leave_raid_party_first"};

constexpr Obstacle LosesKey{[] { return FightManager::Instance().CostsOwnKey(); },
                            "leave_boss_fight_confirmation", Reaction::Warn};
constexpr Obstacle LosesUncollectedLoot{WouldLoseLoot, "looted_items_would_be_lost", Reaction::Warn};
constexpr Obstacle LootDoesNotFit{HasLootWithoutSpace, "leave_combat_item_warning", Reaction::Warn};
constexpr Obstacle EndsFight{In<Fight, GroupFight>, "doing_this_will_cancel_combat_short", Reaction::Ask};
constexpr Obstacle LeavesSharedBoss{IsFightingBossWithOthers, EndsFight.Text, Reaction::Ask};
constexpr Obstacle EndsFightOrLobby{InFightOrLobby.Applies, EndsFight.Text, Reaction::Ask};
constexpr Obstacle LittleSpace{ShouldWarnAboutSpace, "missing_inventory_space_clan_events", Reaction::Ask};
constexpr Obstacle Invitation{[] { return true; }, "join_party_invite_confirmation", Reaction::Ask};

/// The obstacles of each activity. The player sees only the first one that applies, but all warnings
/// together. A player can fight while waiting in a `BossParty`. The fight ends when the player starts the
/// party's `ClanBossFight`, or joins one that is already running.
const std::map<std::pair<StartMethod, Activity>, std::vector<Obstacle>> Obstacles{
    {{StartMethod::Begin, Task}, {InClanEvent, LosesKey, LosesUncollectedLoot, LeavesSharedBoss}},
    {{StartMethod::Begin, Fight}, {InClanEvent, InRaid, InRaidLobby, NoSpaceForBossLoot}},
    {{StartMethod::Begin, GroupLobby}, {GuestAccount, IronmanAccount, InClanEvent, InRaid, InRaidLobby}},
    {{StartMethod::Join, GroupLobby}, {InClanEvent, InClanBossFight, GuestAccount, LosesKey, EndsFight}},
    {{StartMethod::Apply, GroupLobby},
     {GuestAccount, IronmanAccount, InRaid, InRaidLobby, InClanEvent, InClanBossFight}},
    {{StartMethod::Join, GroupFight}, {NoSpaceForBossLoot, InClanEvent}},
    {{StartMethod::Begin, EventParty},
     {InRaid, InRaidLobby, InClanEvent, LosesKey, LootDoesNotFit, EndsFightOrLobby}},
    {{StartMethod::Join, EventParty},
     {InRaid, InRaidLobby, InClanEvent, LosesKey, LootDoesNotFit, LittleSpace, Invitation}},
    {{StartMethod::Begin, ClanEvent}, {LosesKey}},
    {{StartMethod::Join, ClanEvent}, {InRaid, InRaidLobby, LootDoesNotFit}},
    {{StartMethod::Begin, BossParty}, {InRaid, InRaidLobby, InClanEvent, InClanBossFight}},
    {{StartMethod::Join, BossParty},
     {InRaid, InRaidLobby, InClanBossFight, InClanEvent, LittleSpace, Invitation}},
    {{StartMethod::Begin, ClanBossFight}, {LosesKey}},
    {{StartMethod::Begin, RaidLobby},
     {GuestAccount, InAnyLobby, InFightOrLobby, NoSpaceForRaidLoot, InClanEvent, InClanBossFight}},
    {{StartMethod::Join, RaidLobby},
     {GuestAccount, InClanEvent, InGroupLobby, NoSpaceForRaidLoot, LosesKey, EndsFight}},
    {{StartMethod::Apply, RaidLobby}, {GuestAccount, IronmanAccount, InGroupLobby, InFightOrGroup}},
};

/// Returns the first obstacle that applies, or `nullptr` if the activity can start immediately.
const Obstacle *FindObstacle(StartMethod method, Activity activity)
{
    const auto &obstacles = Obstacles.at({method, activity});
    const auto found =
        std::ranges::find_if(obstacles, [](const auto &obstacle) { return obstacle.Applies(); });
    return found == obstacles.end() ? nullptr : &*found;
}

/// Returns `nullptr` if the activity is possible. That includes activities that require a confirmation first.
const Obstacle *FindPreventingObstacle(StartMethod method, Activity activity)
{
    const auto *obstacle = FindObstacle(method, activity);
    return obstacle && obstacle->Reaction < Reaction::Ask ? obstacle : nullptr;
}

void ShowReason(const Obstacle &obstacle)
{
    if (obstacle.Reaction == Reaction::Register)
        AccountLimits::RejectIfGuest(obstacle.Text);
    else
        Popups::ShowError(obstacle.Text, {},
                          {.HidePopupOnTop = obstacle.Reaction == Reaction::ShowReasonInsteadOfPopup});
}

/// Returns the question about the obstacle. If the player would lose several things, names them all.
std::string GetQuestion(StartMethod method, Activity activity, const Obstacle &obstacle)
{
    auto question = Markup::Localized(obstacle.Text);
    for (const auto &other : Obstacles.at({method, activity}))
        if (other.Reaction == Reaction::Warn && other.Text != obstacle.Text && other.Applies())
            question += "<br><br>" + Markup::Localized(other.Text);
    return question;
}

bool Request(StartMethod method, Activity activity, const std::function<void()> &request)
{
    const auto *obstacle = FindObstacle(method, activity);
    const bool joinsParty = method == StartMethod::Join || activity == EventParty || activity == BossParty;
    const auto *titleKey = joinsParty ? "join_party" : "leave_fight";
    if (!obstacle)
        request();
    else if (obstacle->Reaction >= Reaction::Ask) {
        const auto question = GetQuestion(method, activity, *obstacle);
        const auto confirm = [=] {
            // Asks again if the player would now lose something else, such as the loot of a boss that has
            // died while the dialog was open.
            const auto *current = FindObstacle(method, activity);
            if (current && current->Reaction == Reaction::Warn &&
                GetQuestion(method, activity, *current) != question)
                Request(method, activity, request);
            else
                request();
        };
        Popups::Open<ConfirmationPopup>(Question{.actionKey = titleKey,
                                                 .confirmAction = confirm,
                                                 .confirmationText = question,
                                                 .dangerous = obstacle->Reaction == Reaction::Warn});
    } else
        ShowReason(*obstacle);
    return !obstacle;
}

/// Whether the current combat lobby stays open when the server starts `newActivity`. The lobby closes if it
/// was already open when the player requested the activity.
bool KeepsLobbyOpen(Activity newActivity)
{
    const auto &combat = CombatStateManager::Instance();
    const auto requestTime = Requests::GetAnsweredRequestTime();
    const bool wasInLobby =
        requestTime && *requestTime >= combat.StageStartTime() && !CombatTeamManager::IsJoiningAnotherTeam();
    const bool isCreatingGroup = (newActivity == EventParty || newActivity == ClanBossFight) &&
                                 Requests::CountUnanswered<CreateCombatTeamMessage>();
    return !combat.IsInCombat() && !wasInLobby &&
           (newActivity == Task || isCreatingGroup || !CombatTeamManager::Instance().Team());
}

/// Whether the player has agreed to lose the loot in the loot bag. The player was asked only if the bag
/// already contained loot when the player requested the new activity.
bool HasAgreedToLoseLoot()
{
    const auto requestTime = Requests::GetAnsweredRequestTime();
    return WouldLoseLoot() && requestTime && *requestTime > FightManager::Instance().Loot.FirstLootTime();
}
} // namespace

ActivityManager::ActivityManager()
{
    const auto subscribe = [this](auto &...events) { (Subscribe(events, [] { OnChanged(); }), ...); };
    subscribe(TaskManager::OnStartTask, TaskManager::OnCancelTask, CombatStateManager::OnStateChanged,
              ClanEventParty::OnPartyChanged, MinigameManager::OnChanged, ClanBossParty::OnPartyChanged,
              ClanBossFightManager::OnStart, ClanBossFightManager::OnEnd, RaidsLobbyManager::OnPartyChanged,
              RaidManager::OnRaidBegan, RaidManager::OnRaidEnded);
}

bool ActivityManager::IsIn(Activity activity)
{
    return std::ranges::find(ActivityInfos, activity, &ActivityInfo::Activity)->Applies();
}

std::optional<Activity> ActivityManager::Current()
{
    const auto *activityInfo = FindCurrentActivity();
    return activityInfo ? std::optional(activityInfo->Activity) : std::nullopt;
}

std::string ActivityManager::CurrentNameKey()
{
    const auto *activityInfo = FindCurrentActivity();
    return activityInfo ? activityInfo->Name() : "";
}

bool ActivityManager::IsWaitingForOthers()
{
    return Current() >= GroupLobby;
}

bool ActivityManager::Begin(Activity activity, const std::function<void()> &request)
{
    return Request(StartMethod::Begin, activity, request);
}

bool ActivityManager::Join(Activity activity, const std::function<void()> &request)
{
    return Request(StartMethod::Join, activity, request);
}

bool ActivityManager::Apply(Activity activity, const std::function<void()> &request)
{
    return Request(StartMethod::Apply, activity, request);
}

bool ActivityManager::RejectIfPrevented(Activity activity)
{
    const auto *obstacle = FindPreventingObstacle(StartMethod::Begin, activity);
    if (obstacle)
        ShowReason(*obstacle);
    return obstacle;
}

std::string_view ActivityManager::GetReasonNotToJoin(Activity activity)
{
    const auto *obstacle = FindPreventingObstacle(StartMethod::Join, activity);
    return obstacle ? obstacle->Text : "";
}

void ActivityManager::OnStartedByServer(Activity startedActivity, bool keepsHiddenFight)
{
    auto &fight = FightManager::Instance();
    if (keepsHiddenFight && fight.IsRunning() && !CombatStateManager::Instance().IsPageVisible()) {
        fight.LeaveWithLoot();
    } else if (startedActivity != Fight && !KeepsLobbyOpen(startedActivity)) {
        const bool serverMayContinueFight =
            startedActivity == EventParty || startedActivity == RaidLobby || startedActivity == Raid;
        if (startedActivity == Task && HasAgreedToLoseLoot())
            fight.EndCombat(serverMayContinueFight);
        else
            fight.EndWithLoot(serverMayContinueFight, !serverMayContinueFight && startedActivity != Task);
    }
    if (startedActivity == ClanBossFight)
        MinigameManager::Instance().EndMinigame(nullptr, false);
    if (startedActivity != Task && startedActivity < MonsterLobby)
        TaskManager::Instance().Reset();
}

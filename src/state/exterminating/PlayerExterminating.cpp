#include "state/exterminating/PlayerExterminating.h"

#include "base/Enum.h"
#include "base/Log.h"
#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "data/skilling/JobTask.h"
#include "messages/TaskMessages.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using enum ExterminatingShopUnlockType;

namespace
{
/// Logs an error and returns `nullptr` if the game data does not contain this shop item.
const ExterminatingShopUnlockInfo *FindShopUnlock(ExterminatingShopUnlockType type)
{
    const auto *info = ExterminatingDatabase::FindShopUnlock(type);
    if (!info)
        Log::Error("Could not find ExterminatingShopUnlockInfo for type " + EnumName(type));
    return info;
}

void LogUnhandled(ExterminatingShopUnlockType type)
{
    Log::Error("Unhandled ExterminatingShopUnlockType " + EnumName(type));
}
} // namespace

PlayerExterminating::PlayerExterminating()
    : kills(FightManager::OnKill.Subscribe(
          [this](const JobTask &monster, int fighters) { AddKills(monster, 1, fighters); }))
{
}

bool PlayerExterminating::TaskIsCurrentAssignment(std::string_view taskName) const
{
    return assignment && assignment->MonsterName == taskName;
}

bool PlayerExterminating::CanPurchaseShopUnlock(ExterminatingShopUnlockType unlockType,
                                                bool notifyOnFailure) const
{
    const auto *info = FindShopUnlock(unlockType);
    if (!info)
        return false;
    const auto reject = [notifyOnFailure](std::string_view reason) {
        if (notifyOnFailure)
            Popups::ShowError(reason);
        return false;
    };
    if (points < info->Cost)
        return reject("not_enough_exterminating_points");
    if (!info->Repeating && ItemIsPurchased(unlockType))
        return reject("already_unlocked_exterminating_shop_item");
    if (unlockType == CancelTask && !assignment)
        Popups::ShowError("you_dont_have_assignment_to_cancel");
    else if (unlockType != CancelTask && unlockType != AutoComplete)
        LogUnhandled(unlockType);
    else
        return true;
    return false;
}

void PlayerExterminating::SetCurrentAssignment(std::optional<ActiveExterminatingAssignment> assignment,
                                               bool startCombat)
{
    this->assignment = std::move(assignment);
    if (startCombat)
        StartCombatAgainstCurrentAssignment();
}

void PlayerExterminating::SetUnlockedPurchases(const std::vector<ExterminatingShopUnlockType> &unlocks)
{
    unlocked = {unlocks.begin(), unlocks.end()};
}

void PlayerExterminating::StartCombatAgainstCurrentAssignment() const
{
    if (!assignment)
        return Log::Error("Cannot start combat against null assignment.");
    const auto *monster = ExterminatingDatabase::FindMonster(assignment->MonsterName);
    if (!monster || monster->Disabled)
        return Log::Error("Could not find UITaskCombat for task name " + assignment->MonsterName);
    OnStartCombat(*monster);
    Log::Info("Starting combat task against assigned monster: " + monster->Name);
}

void PlayerExterminating::CompleteAssignment(const CompleteExterminatingAssignmentMessage &message)
{
    points = NumericExtensions::ToInt(double(points) + message.AwardedPoints);
    assignment.reset();
    // `KeepOnTabChange` keeps the message open, because the next fight can switch to another page a moment
    // later.
    Popups::ShowLocalized("exterminating_assignment_complete",
                          {Markup::Localized(message.MonsterName), message.AwardedPoints},
                          {.KeepOnTabChange = true, .Kind = MessageKind::Victory});
    OnStateChanged();
}

void PlayerExterminating::ProcessPurchase(ExterminatingShopUnlockType unlockType)
{
    const auto *info = FindShopUnlock(unlockType);
    if (!info)
        return;
    if (!info->Repeating)
        unlocked.insert(unlockType);
    if (unlockType == AutoComplete) {
        points -= info->Cost;
        Popups::ShowLocalized("auto_assign_purchased", {}, {.Kind = MessageKind::Assignment});
    } else if (unlockType == CancelTask) {
        assignment.reset();
        points -= info->Cost;
        Log::Info("Prosessed ExterminatingShopUnlockType.CancelTask");
        Popups::ShowLocalized("exterminating_assignment_cancelled", {}, {.Kind = MessageKind::Assignment});
    } else {
        LogUnhandled(unlockType);
    }
    OnStateChanged();
}

void PlayerExterminating::AddKills(const JobTask &task, int kills, int teamSize)
{
    if (!TaskIsCurrentAssignment(task.Name))
        return;
    assignment->KillsAcquired += kills;
    const int experience = ExterminatingDatabase::GetExperience(task, kills, teamSize);
    PlayerData::Instance().Skills.AddExperience(Skill::Exterminating, float(experience), true);
    Log::Info("Awarded " + std::to_string(experience) +
              " Combat experience (Base: " + NumberFormat::Plain(task.EnemyHealth * 0.5) +
              ", Team size: " + std::to_string(std::max(teamSize, 1)) + ")");
    OnStateChanged();
}

/*
 * Fills an expert's tile and requests assignments from that expert. `SetupExpert` has to run
 * before the tile becomes active, because the text, lock and click code all dereference `expert`.
 * The same Health check decides the lock panel and the request, so the two cannot disagree. A
 * click that passes the checks only sends a message; the tile itself stores no assignment.
 */
#include "screens/exterminating/UITaskExterminating.h"

#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
// Reaching the requirement exactly is enough: level 30 passes for a requirement of 30.
bool IsHealthyEnough(const ExterminatingExpert &expert)
{
    return PlayerData::Instance().GetLevel(Skill::Health) >= expert.HealthLevelRequirement;
}
} // namespace

UITaskExterminating::UITaskExterminating(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(getAssignment.OnClick, [this] { OnGetAssignmentButtonPressed(); });
    KeepFresh([this] { SetupText(); });
    // Gained experience can raise the Health level, so the lock is tested again after a change.
    KeepFresh([this] { TrySetupLockedPanel(); }, PlayerSkills::OnExperienceChanged);
}

void UITaskExterminating::SetupExpert(const ExterminatingExpert &expertInfo)
{
    constexpr int minHealthLevel = 10; // Every player has at least this level.
    expert = &expertInfo;
    name.SetIcon("ExterminatingExperts/" + expertInfo.NameLocKey);
    // A requirement of 10 excludes nobody and is hidden, while 11 is shown.
    levelRequirement.SetVisible(expertInfo.HealthLevelRequirement > minHealthLevel);
    // Each row gets the expert too, since the monster's chance depends on who assigns it.
    monsters.Fill(expertInfo.Assignments, [&](ExterminatingMonsterEntry &row, const auto &assignment) {
        row.Setup(assignment, expertInfo);
    });
}

void UITaskExterminating::SetupText()
{
    const auto level = std::to_string(expert->HealthLevelRequirement);
    name.SetText(GetLocalizedValue(expert->NameLocKey));
    levelRequirement.SetText(GetLocalizedValue("exterminating_level_requirement", level));
    points.SetText(GetLocalizedValue("points_per_assignment", std::to_string(expert->PointsPerAssignment)));
    difficulty.SetText(
        GetLocalizedValue("assignment_difficulty", GetLocalizedValue(expert->DifficultyLocKey)));
    lock.SetText(GetLocalizedValue("exterminating_expert_requires_level", level));
}

void UITaskExterminating::TrySetupLockedPanel()
{
    lock.SetVisible(!IsHealthyEnough(*expert));
}

void UITaskExterminating::OnGetAssignmentButtonPressed() const
{
    // The level is tested first, so a player who fails both tests sees the level error.
    if (!IsHealthyEnough(*expert))
        Popups::ShowError("exterminating_health_level_too_low", {expert->HealthLevelRequirement});
    else if (PlayerData::Instance().Exterminating.CurrentAssignment())
        Popups::ShowError("you_already_have_an_assignment");
    else
        NetworkClient::SendAndWait(
            GetExterminatingAssignmentMessage{.ExterminatingExpertId = std::uint8_t(expert->Id)});
}

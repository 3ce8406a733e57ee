#include "state/skilling/WeaponRefinement.h"

#include "base/Log.h"
#include "data/clan/ClanCreditRules.h"
#include "data/skilling/Refinement.h"
#include "engine/AnalyticsManager.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/account/Achievements.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/Popups.h"

namespace
{
void UnlockAchievements(const Item &refined)
{
    Achievements::Unlock(AchievementType::RefineItem);
    if (refined.WeaponType == WeaponType::Godlike)
        Achievements::Unlock(AchievementType::RefineGodlikeItem);
}
} // namespace

WeaponRefinement::WeaponRefinement()
{
    Subscribe(NetworkClient::OnItemRefined, OnItemRefined);
}

void WeaponRefinement::Request(const JobTask &task, const Item &weapon)
{
    NetworkClient::SendAndWait(
        UpgradeWeaponMessage{.TaskId = std::uint8_t(task.TaskId), .SelectedWeaponItemId = weapon.ItemId});
}

void WeaponRefinement::OnItemRefined(UpgradeWeaponMessage response)
{
    Popups::HideLoading();
    if (response.SelectedWeaponItemId == 0) // The response may omit the task and the item.
        response = Requests::GetAnsweredRequest<UpgradeWeaponMessage>().value_or(response);
    const auto *task = TaskManager::Instance().FindTask(TaskType::Crafting, response.TaskId);
    const auto *weapon = ItemDatabase::FindItem(response.SelectedWeaponItemId);
    auto &player = PlayerData::Instance();
    const auto refinement = task && weapon ? Refinement::Of(*task, *weapon) : std::nullopt;
    if (!refinement || !refinement->CanBePaid(player))
        return Log::Error("The server refined what cannot be refined: item " +
                          std::to_string(response.SelectedWeaponItemId) + " with task " +
                          std::to_string(response.TaskId));

    const auto &refined = ItemDatabase::GetItem(refinement->Items.back().ItemId);
    player.Inventory.Apply(refinement->Items);
    player.Skills.AddExperience(task->Skill, task->ApplyModifiersToExperience(true), true);
    OnRefined(refined);
    UnlockAchievements(refined);
    AnalyticsManager::CreateAnalyticsEvent(AnalyticsEvent::item_refined, refined.GetLocalizedName(true));
    if (const auto credits = ClanCreditRules::CreditsForRefining(task->WeaponType))
        GuildManager::Instance().EarnCredits(*credits);
}

#include "screens/clanevents/events/MinigameInvitationPopup.h"

#include "data/skilling/SkillManager.h"
#include "engine/GameTime.h"
#include "session/NetworkClient.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

MinigameInvitationPopup::MinigameInvitationPopup()
{
    WhileActive(accept.OnClick, [this] { OnAcceptButtonPressed(); });
    WhileActive(decline.OnClick, [this] { Hide(); });
    WhileActive(MinigameManager::OnChanged, [this] { HideWhenOver(); });
    Every(1, [this] { HideWhenOver(); });
}

void MinigameInvitationPopup::Setup()
{
    const auto &offered = MinigameManager::Instance().CurrentMinigame;
    if (!offered || !TutorialState::IsCompleted())
        return PopupManager::Instance().Pop(*this); // it counts as open since it was asked for
    description.SetMarkup(
        Markup::Localized("minigame_invitation", {SkillManager::GetLocalizedName(offered->Skill)}));
    Show();
}

/// Also when the player's own party has started an event meanwhile.
void MinigameInvitationPopup::HideWhenOver()
{
    const auto &event = MinigameManager::Instance();
    const auto &offered = event.CurrentMinigame;
    if (!offered || event.IsActiveAndLocalPlayerIsParticipating() || GameTime::Now() > offered->EndTime)
        Hide();
}

void MinigameInvitationPopup::OnAcceptButtonPressed()
{
    const bool losesLoot = CombatStateManager::Instance().State() != CombatState::NotInCombat &&
                           !FightManager::Instance().Loot.CanLootAllItems();
    if (losesLoot)
        Popups::Ask("leave_combat_item_warning", [this] { Join(); });
    else
        Join();
}

void MinigameInvitationPopup::Join()
{
    NetworkClient::SendData(JoinMinigameMessage());
    Hide();
}

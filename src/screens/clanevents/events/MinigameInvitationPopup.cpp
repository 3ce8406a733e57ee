#include "screens/clanevents/events/MinigameInvitationPopup.h"

#include "data/skilling/SkillManager.h"
#include "engine/FrameFlag.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/clanevents/MinigameManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/PopupManager.h"
#include "ui/text/Markup.h"

MinigameInvitationPopup::MinigameInvitationPopup()
{
    WhileActive(accept.OnClick, [this] {
        ActivityManager::Join(Activity::ClanEvent, [this] {
            NetworkClient::SendData(JoinMinigameMessage());
            Hide();
        });
    });
    WhileActive(decline.OnClick, [this] { Hide(); });
    WhileActive(MinigameManager::OnChanged, [this] { HideWhenOver(); });
    Every(1, [this] { HideWhenOver(); });
    KeepFresh([this] { Refresh(); }, ActivityManager::OnChanged);
}

void MinigameInvitationPopup::Setup()
{
    const auto &event = MinigameManager::Instance();
    if (!event.IsOffered() || !TutorialState::IsCompleted())
        return PopupManager::Instance().Pop(*this); // `Popups::Open` has already marked the popup as open
    description.SetMarkup(Markup::Localized("minigame_invitation",
                                            {SkillManager::GetLocalizedName(event.CurrentMinigame->Skill)}));
    IsUnrequested = FrameFlag::IsInFrame(); // false if the player has opened the popup with a click
    Show();
}

void MinigameInvitationPopup::Refresh()
{
    const auto key = ActivityManager::GetReasonNotToJoin(Activity::ClanEvent);
    accept.SetInteractable(key.empty());
    cannotJoinReason.SetVisible(!key.empty());
    if (!key.empty())
        cannotJoinReason.SetMarkup(Markup::Localized(key));
}

/// Closes the popup if the invitation has expired, or if an event of the player's own party has started.
void MinigameInvitationPopup::HideWhenOver()
{
    if (!MinigameManager::Instance().IsOffered())
        Hide();
}

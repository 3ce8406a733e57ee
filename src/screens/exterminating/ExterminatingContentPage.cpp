/*
 * Runs the page that lists the experts and shows the player's current assignment with its
 * progress. When a new assignment arrives, two things happen independently: the assignment widget
 * is refreshed from the player's data, and a routine announces the assignment as soon as no
 * message is in the way. Other changes of the state only refresh the widget.
 */
#include "screens/exterminating/ExterminatingContentPage.h"

#include "engine/LocalizationManager.h"
#include "messages/TaskMessages.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

ExterminatingContentPage::ExterminatingContentPage(ViewModel *parent)
    : SkillingContentPage(parent, ::TaskType::Exterminating)
{
    ShowSidePanel = false;
    shop.PopupType = HardPopup::ExterminatingPopup;
    // Filled once, because the experts come from the game's data and not from the player's state.
    experts.Fill(ExterminatingDatabase::ExterminatingInfo().ExterminatingExperts,
                 [](UITaskExterminating &tile, const auto &expert) { tile.SetupExpert(expert); });
    WhileActive(assignment.OnClick, OnCurrentAssignmentIconPressed);
    WhileActive(NetworkEvents::OnExterminatingAssignmentReceived,
                [this](const ReceiveExterminatingAssignmentMessage &message) {
                    // The routine takes its own copy of the assignment, because it may continue
                    // after this handler has returned and `message` is gone.
                    Start(NotifyOfAssignment(*message.Assignment));
                });
    KeepFresh([this] { SetupAssignmentInfo(); }, PlayerExterminating::OnStateChanged,
              NetworkEvents::OnExterminatingAssignmentReceived);
}

void ExterminatingContentPage::SetupAssignmentInfo()
{
    const auto *current = PlayerData::Instance().Exterminating.CurrentAssignment();
    // The pointer serves as a condition: without an assignment the widget cannot be clicked.
    assignment.SetInteractable(current);
    assignment.SetIcon(current ? "Combat/" + current->MonsterName : "");
    // The text receives the kills so far, the kills required and the monster's name, for example
    // 12, 50 and the localized name.
    assignment.SetText(current ? GetLocalizedValue("current_assignment_info",
                                                   std::to_string(current->KillsAcquired),
                                                   std::to_string(current->KillsRequired),
                                                   GetLocalizedValue(current->MonsterName))
                               : GetLocalizedValue("current_assignment_none"));
}

void ExterminatingContentPage::OnCurrentAssignmentIconPressed()
{
    // Looks the assignment up again when clicked, because it may have changed or ended since the
    // widget was set up.
    if (const auto *current = PlayerData::Instance().Exterminating.CurrentAssignment())
        ExterminatingMonsterEntry::GoToMonster(current->MonsterName);
}

/// Announces the new assignment after the player has closed the message about the previous assignment's
/// reward.
Routine<> ExterminatingContentPage::NotifyOfAssignment(ActiveExterminatingAssignment received)
{
    co_await Popups::UntilMessageIsClosed();
    Popups::ShowLocalized("exterminating_assignment_received",
                          {received.KillsRequired, Markup::Localized(received.MonsterName)},
                          {.Kind = MessageKind::Assignment});
}

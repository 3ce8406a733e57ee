#include "screens/party/GroupApplicantEntry.h"

#include "screens/party/GroupApplicationsPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

GroupApplicantEntry::GroupApplicantEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] {
        const auto answer = [name = username](bool accept) {
            return [=] { PopupManager::Instance().GetPopup<GroupApplicationsPopup>()->Answer(name, accept); };
        };
        Popups::Ask("add_player_to_party_question", {username}, answer(true),
                    {.actionKey = "accept",
                     .declineAction = answer(false),
                     .acceptText = Markup::Localized("accept"),
                     .declineText = Markup::Localized("decline"),
                     .askedByOtherPlayer = true});
    });
}

void GroupApplicantEntry::Setup(const std::string &username)
{
    this->username = username;
    button.SetMarkup(Markup::Localized("player_requests_to_join_your_party", {username}));
}

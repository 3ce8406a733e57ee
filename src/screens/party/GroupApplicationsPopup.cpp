#include "screens/party/GroupApplicationsPopup.h"

#include <algorithm>

#include "state/ActivityManager.h"
#include "state/party/GroupApplicationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
void Announce(const std::string &username, const GroupApplicationManager::Applicants &all)
{
    const bool isForRaid = &all == &GroupApplicationManager::Instance().RaidApplications();
    const auto isToastNeeded = [username, &all,
                                lobby = isForRaid ? Activity::RaidLobby : Activity::GroupLobby] {
        return std::ranges::count(all, username) > 0 && ActivityManager::IsIn(lobby) &&
               !PopupManager::Instance().PopupIsActive(HardPopup::GroupApplicationsPopup);
    };
    Popups::ShowLocalizedToast("party", "player_requests_to_join_your_party", {username},
                               {.onClickAction = [&all] { Popups::Open<GroupApplicationsPopup>(all); },
                                .customAnimationTime = 60,
                                .isNeeded = isToastNeeded});
}
} // namespace

GroupApplicationsPopup::GroupApplicationsPopup()
{
    subscriptions.Subscribe(GroupApplicationManager::OnApplicationReceived, Announce);
    // Removes the toasts about applications when the player leaves the lobby.
    subscriptions.Subscribe(ActivityManager::OnChanged, Popups::RemoveOutdatedToasts);
    KeepFresh([this] { Refresh(); });
    WhileActive(GroupApplicationManager::OnApplicationReceived,
                [this](const auto &name, const auto &) { Add(name); });
}

void GroupApplicationsPopup::Setup(std::vector<std::string> usernames)
{
    std::ranges::reverse(usernames);
    this->usernames = std::move(usernames);
    Refresh();
    Show();
    Popups::RemoveOutdatedToasts();
}

void GroupApplicationsPopup::Add(const std::string &username)
{
    if (std::ranges::count(usernames, username) == 0)
        usernames.push_back(username);
    Refresh();
}

void GroupApplicationsPopup::Refresh()
{
    applicants.Fill(usernames);
    noApplications.SetVisible(usernames.empty());
}

void GroupApplicationsPopup::Answer(const std::string &username, bool accept)
{
    auto &manager = GroupApplicationManager::Instance();
    if (accept)
        manager.AcceptApplication(username);
    else
        manager.DeclineApplication(username);
    std::erase(usernames, username);
    Refresh();
    if (usernames.empty())
        Hide();
}

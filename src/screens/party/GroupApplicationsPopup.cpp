#include "screens/party/GroupApplicationsPopup.h"

#include <algorithm>

#include "state/party/GroupApplicationManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
void Announce(const std::string &username, const GroupApplicationManager::Applicants &all)
{
    Popups::ShowLocalizedToast(
        "party", "player_requests_to_join_your_party", {username},
        {.onClickAction = [&all] { Popups::Open<GroupApplicationsPopup>(all); }, .customAnimationTime = 60});
}
} // namespace

GroupApplicationsPopup::GroupApplicationsPopup()
{
    subscriptions.Subscribe(GroupApplicationManager::OnApplicationReceived, Announce);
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

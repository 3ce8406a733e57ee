#include "state/party/GroupApplicationManager.h"

#include <algorithm>

#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"

GroupApplicationManager::GroupApplicationManager()
{
    Subscribe(NetworkEvents::OnRaidLobbyApplicationReceived,
              [this](const auto &message) { AddApplicant(raidApplicants, message.ApplicantUsername); });
    Subscribe(NetworkEvents::OnReceiveApplicationToCombatLobby,
              [this](const auto &message) { AddApplicant(combatApplicants, message.Applicant); });
}

void GroupApplicationManager::AddApplicant(Applicants &applicants, const std::string &username)
{
    if (std::ranges::count(applicants, username) == 0)
        applicants.push_back(username);
    OnApplicationReceived(username, applicants);
}

void GroupApplicationManager::AcceptApplication(const std::string &username)
{
    if (std::erase(raidApplicants, username) > 0)
        NetworkClient::SendData(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = username});
    if (std::erase(combatApplicants, username) > 0)
        NetworkClient::SendData(AcceptCombatLobbyApplicationMessage{.Applicant = username});
}

void GroupApplicationManager::DeclineApplication(const std::string &username)
{
    if (std::erase(raidApplicants, username) > 0)
        NetworkClient::SendData(DeclineRaidLobbyApplicationMessage{.Username = username});
    if (std::erase(combatApplicants, username) > 0)
        NetworkClient::SendData(DeclineCombatLobbyApplicationMessage{.Username = username});
}

#include "state/clan/ClanApplications.h"

#include "base/Log.h"
#include "messages/ClanMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

ClanApplications::ClanApplications()
{
    const auto &snapshot = NetworkClient::SessionLoginData;
    if (snapshot && GuildManager::FindOurGuild())
        for (const auto &application : snapshot->ActiveGuildApplications)
            Add(application);

    Subscribe(PlayerData::OnLoginDataInitialized, [this] {
        if (!applications.IsEmpty() && GuildManager::PlayerIsAdmin())
            Popups::ShowLocalizedToast("guild_update", "new_guild_applications", {},
                                       {.customAnimationTime = 15});
    });
    Subscribe(NetworkEvents::OnGuildApplicationReceived,
              [this](const ReceiveGuildApplicationMessage &message) {
                  Add({message.PlayerApplying, message.Message, message.PlayerTotalLevel});
                  Popups::ShowLocalizedToast("guild_application_received", "guild_application_received_body",
                                             {message.PlayerApplying});
              });
    Subscribe(NetworkEvents::OnPlayerJoinedGuild,
              [this](const PlayerJoinedGuildMessage &message) { Remove(message.PlayerJoining); });
    Subscribe(NetworkEvents::OnRemoveGuildApplication, [this](const std::string &name) {
        Log::Info(Remove(name) ? "Application removed!"
                               : "Couldn't find instantiated application for player: " + name);
    });
    Subscribe(NetworkEvents::OnGuildActionResponseReceived,
              [this](const std::string &name, GuildActionResponse response) {
                  if (name.empty())
                      Log::Warning("Guild action response received with no associated player name. Won't "
                                   "process it.");
                  else if (response == GuildActionResponse::application_has_expired)
                      Remove(name);
              });
    Subscribe(NetworkEvents::OnGuildApplicationsCleared, [this] { Clear(); });
    Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { Clear(); });
}

void ClanApplications::Add(const GuildApplicationForLogin &application)
{
    if (application.ApplicantName.empty() || applications.Contains(application.ApplicantName))
        return;
    applications.Add(application.ApplicantName, application);
    OnChanged();
}

bool ClanApplications::Remove(const std::string &applicant)
{
    const bool isThere = applications.Remove(applicant);
    if (isThere)
        OnChanged();
    return isThere;
}

void ClanApplications::Clear()
{
    applications.Clear();
    OnChanged();
}

#include "screens/skilling/LoginPopup.h"

#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "session/DebugLoginStopwatch.h"
#include "state/ActivityManager.h"
#include "state/player/Constants.h"
#include "state/skilling/IdleReason.h"
#include "ui/text/Markup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
std::string DescribeOfflineTime(const LoginDataMessage &data)
{
    if (!data.SkillingOfflineProgress)
        return Markup::Localized("no_offline_progression");
    const bool isKnown = data.OfflineHours > 0 && data.OfflineHours < LoginDataMessage::MaxOfflineHours;
    return Markup::Localized(isKnown ? "offline_duration" : "offline_duration_low",
                             {data.OfflineHours, Constants::GetOfflineProgressLimit()});
}
} // namespace

LoginPopup::LoginPopup()
{
    OnlyInforms = true;
    HidePopupOnTabChange = false; // The first tab is selected while the popup opens.
    // Updates the text if the server returns the player to a running clan event after the login.
    WhileActive(ActivityManager::OnChanged, [this] { ShowReasonForEnd(); });
}

void LoginPopup::Initialize(const LoginDataMessage &data)
{
    welcome.SetText(data.NewPlayer
                        ? GetLocalizedValue("welcome", data.Username, GetLocalizedValue("game_title"))
                        : GetLocalizedValue("welcome_back", data.Username));
    description.SetMarkup(DescribeOfflineTime(data));
    ShowReasonForEnd();
    skillingProgress.Setup(data.SkillingOfflineProgress);
    ShowLoginDuration();
    Show();
    pet.Setup(data.PetOfflineProgress);
}

void LoginPopup::ShowReasonForEnd()
{
    const auto end = IdleReason::Instance().DescribeOfflineEnd();
    ended.SetVisible(!end.empty());
    ended.SetMarkup(end);
}

void LoginPopup::ShowLoginDuration()
{
    const auto milliseconds = DebugLoginStopwatch::ElapsedMilliseconds();
    loginDuration.SetVisible(milliseconds.has_value());
    if (milliseconds)
        loginDuration.SetText("Login duration: " + std::to_string(*milliseconds / 1000 % 60) + "s " +
                              std::to_string(*milliseconds % 1000 / 10) + "ms");
}

#include "screens/skilling/LoginPopup.h"

#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/AccountMessages.h"
#include "session/DebugLoginStopwatch.h"
#include "state/player/Constants.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
constexpr size_t MostSkills = 20;

std::string DescribeTimeAway(const LoginDataMessage &data)
{
    if (!data.SkillingOfflineProgress)
        return GetLocalizedValue("no_offline_progression");
    return GetLocalizedValue(data.OfflineHours > 0 ? "offline_duration" : "offline_duration_low",
                             std::to_string(data.OfflineHours),
                             std::to_string(Constants::GetOfflineProgressLimit()));
}

void ShowItems(Widget &header, Rows<ItemTile> &tiles, const std::vector<int> &ids,
               const std::vector<int> &amounts)
{
    tiles.Clear();
    for (size_t i = 0; i < std::min(ids.size(), amounts.size()); ++i)
        if (const auto *item = ItemDatabase::FindItem(ids[i]); item && amounts[i] > 0)
            tiles.Add().SetupItem(item, amounts[i], false);
    header.SetVisible(tiles.Size() > 0);
}
} // namespace

LoginPopup::LoginPopup() : BaseHardPopup(HardPopup::LoginPopup)
{
    HidePopupOnTabChange = false; // the first page is chosen at the same moment
}

void LoginPopup::Initialize(const LoginDataMessage &data)
{
    welcome.SetText(data.NewPlayer
                        ? GetLocalizedValue("welcome", data.Username, GetLocalizedValue("game_title"))
                        : GetLocalizedValue("welcome_back", data.Username));
    description.SetMarkup(DescribeTimeAway(data));
    ShowProgress(data.SkillingOfflineProgress.value_or(SkillingOfflineProgressNetwork()));
    ShowLoginDuration();
    Show();
}

void LoginPopup::ShowProgress(const SkillingOfflineProgressNetwork &progress)
{
    ShowItems(receivedHeader, received, progress.ReceivedItemIds, progress.ReceivedItemAmounts);
    ShowItems(lostHeader, lost, progress.ItemsLost, progress.ItemsLostAmounts);
    skills.Clear();
    const auto count =
        std::min({progress.OfflineProgressSkills.size(), progress.OfflineExperiences.size(), MostSkills});
    for (size_t i = 0; i < count; ++i)
        skills.Add().Setup(progress.OfflineProgressSkills[i], progress.OfflineExperiences[i]);
}

void LoginPopup::ShowLoginDuration()
{
    const auto milliseconds = DebugLoginStopwatch::ElapsedMilliseconds();
    loginDuration.SetVisible(milliseconds.has_value());
    if (milliseconds)
        loginDuration.SetText("Login duration: " + std::to_string(*milliseconds / 1000 % 60) + "s " +
                              std::to_string(*milliseconds % 1000 / 10) + "ms");
}

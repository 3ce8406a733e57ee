/*
 * Fetches recent public chat messages over the web API. The coroutine builds a path that names the
 * channels to leave out, awaits the request, and turns an exception into a logged error and an
 * empty result.
 */
#include "state/chat/ChatApiManager.h"

#include <algorithm>

#include "base/Log.h"
#include "engine/SkarvelinAPIManager.h"
#include "ui/popups/Popups.h"

namespace
{
std::string PathWithout(const std::vector<ChannelId> &disabledChannels)
{
    std::string path = "/Chat/recent";
    char separator = '?';
    // Disabled channels outside `PublicChannels` are ignored. Two matches give
    // `/Chat/recent?a=true&b=true`, with their `ExcludeParameter` values as a and b.
    for (const auto &channel : PublicChannels)
        if (std::ranges::count(disabledChannels, channel.Channel) > 0) {
            path += separator + std::string(channel.ExcludeParameter) + "=true";
            separator = '&';
        }
    return path;
}
} // namespace

Routine<std::optional<MongoChatHistory>>
ChatApiManager::GetPublicChatHistoryAsync(std::vector<ChannelId> disabledChannels)
{
    std::optional<MongoChatHistory> history;
    try {
        const auto path = PathWithout(disabledChannels);
        Log::Info("Fetching recent chat messages from " + SkarvelinAPIManager::BaseApiUrl() + path);
        history = co_await SkarvelinAPIManager::Get<MongoChatHistory>(path);
    } catch (const std::exception &error) {
        Log::Error(std::string("Error fetching recent chat messages: ") + error.what());
    }
    // Reached after success and after a caught error, so the loading popup closes in both cases.
    Popups::HideLoading();
    co_return history;
}

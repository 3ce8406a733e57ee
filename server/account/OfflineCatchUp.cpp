#include "server/account/OfflineCatchUp.h"

#include <algorithm>
#include <limits>

#include "data/skilling/TaskEstimates.h"
#include "engine/GameTime.h"

OfflineCatchUp::OfflineCatchUp(SignIn &signIn)
    : signIns(signIn.OnSigningIn.Subscribe(std::bind_front(&OfflineCatchUp::CatchUp, this)))
{
}

void OfflineCatchUp::CatchUp(Player &player, LoginDataMessage &snapshot)
{
    using Seconds = std::chrono::duration<double>;
    constexpr int maxHours = std::numeric_limits<decltype(snapshot.OfflineHours)>::max();
    const auto offlineTime =
        snapshot.NewPlayer ? Seconds() : std::max<Seconds>(GameTime::Now() - player.LastSeen, Seconds());
    const auto progressTime =
        std::min<Seconds>(offlineTime, std::chrono::hours(TaskEstimates::GetOfflineHours(player)));
    snapshot.OfflineHours = std::uint8_t(std::min<double>(offlineTime / std::chrono::hours(1), maxHours));
    OnCatchUp(player, progressTime.count(), snapshot);
    player.LastSeen = GameTime::Now();
    snapshot.SkillExperiencesJson = Snapshot(player).SkillExperiencesJson;
}

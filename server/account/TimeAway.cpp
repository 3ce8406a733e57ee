#include "server/account/TimeAway.h"

#include <algorithm>
#include <limits>

#include "data/skilling/TaskEstimates.h"
#include "engine/GameTime.h"

TimeAway::TimeAway(SignIn &signIn, GameLink &link)
{
    subscriptions.Follow(signIn.OnSigningIn, [this](Player &player, LoginDataMessage &snapshot) {
        auto before = player;
        MakeUp(player, snapshot);
        if (snapshot.SkillingOfflineProgress || snapshot.CombatOfflineProgress || snapshot.PetOfflineProgress)
            unread.try_emplace(&player, std::move(before)); // or he is there already, from earlier on
    });
    subscriptions.Follow(signIn.OnSignedIn, [this, &link](Player &player) {
        if (FindLastKnown(player))
            link.OnceRead(player, [this, &player] { unread.erase(&player); });
    });
}

const Player *TimeAway::FindLastKnown(const Player &player) const
{
    const auto known = unread.find(&player);
    return known == unread.end() ? nullptr : &known->second;
}

void TimeAway::MakeUp(Player &player, LoginDataMessage &snapshot)
{
    using Seconds = std::chrono::duration<double>;
    constexpr int mostHours = std::numeric_limits<decltype(snapshot.OfflineHours)>::max();
    const auto timeSince = [&](DateTime lastSeen) {
        return snapshot.NewPlayer ? Seconds() : std::max<Seconds>(GameTime::Now() - lastSeen, Seconds());
    };
    const auto away = timeSince(player.LastSeen);
    const auto worked = std::min<Seconds>(away, std::chrono::hours(TaskEstimates::GetOfflineHours(player)));
    const auto *known = FindLastKnown(player);
    const auto told = known ? timeSince(known->LastSeen) : away;
    snapshot.OfflineHours = std::uint8_t(std::min<double>(told / std::chrono::hours(1), mostHours));
    OnMakingUp(player, worked.count(), snapshot);
    player.LastSeen = GameTime::Now();
    snapshot.SkillExperiencesJson = Snapshot(player).SkillExperiencesJson;
}

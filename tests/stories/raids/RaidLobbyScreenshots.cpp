#include "tests/stories/Screenshot.h"
#include "tests/stories/raids/RaidLobbyStory.h"

SCREENSHOT(RaidLobbyStory, RaidsLobby, PartyRecruiting, MemberRow)
{
    AllowDifference("raid party"); // the server knows nothing of the others
    Play(Ann());
    Gather(RaidType::GuardiansOfTheCitadel);
    for (const auto *name : {"Maren", "Ysolde Farrow of Lanternhead"})
        NetworkEvents::OnRemotePlayerJoinedRaid(name, 30);
    NetworkEvents::RaidsOnPlayerReadyStatusChanged("Maren", true);
    AdvanceTime(10); // the toasts
}

SCREENSHOT(RaidLobbyStory, RaidMenuPage)
{
    Play(Ann());
    Open(Content::Raids);
}

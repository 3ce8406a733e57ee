#include "tests/stories/Screenshot.h"
#include "tests/stories/raids/RaidLobbyStory.h"

SCREENSHOT(RaidLobbyStory, RaidsLobby, PartyRecruiting, MemberRow)
{
    SkipSyncCheck("raid party"); // the other members exist only on the client
    Play(Ann());
    CreateParty(RaidType::GuardiansOfTheCitadel);
    for (const auto *name : {"Maren", "Ysolde Farrow of Lanternhead"})
        NetworkEvents::OnRemotePlayerJoinedRaid(name, 30);
    NetworkEvents::RaidsOnPlayerReadyStatusChanged("Maren", true);
    AdvanceTime(10); // until the toasts have closed
}

SCREENSHOT(RaidLobbyStory, RaidMenuPage)
{
    Play(Ann());
    Open(Content::Raids);
}

/*
 * Prepares the raid lobby with remote members added by direct network events, and the raid menu
 * without a party.
 */
#include "tests/stories/Cause.h"
#include "tests/stories/raids/RaidLobbyStory.h"

CAUSE(RaidLobbyStory, RaidsLobby, PartyRecruiting, MemberRow)
{
    DriftsOnPurpose("raid party"); // the server knows nothing of the others
    Play(Ann());
    Gather(RaidType::GuardiansOfTheCitadel);
    for (const auto *name : {"Maren", "Ysolde Farrow of Lanternhead"})
        NetworkEvents::OnRemotePlayerJoinedRaid(name, 30);
    // Leaves the second member unready, so the rows show both states.
    NetworkEvents::RaidsOnPlayerReadyStatusChanged("Maren", true);
    Pass(10); // the toasts
}

CAUSE(RaidLobbyStory, RaidMenuPage)
{
    Play(Ann());
    Open(Content::Raids);
}

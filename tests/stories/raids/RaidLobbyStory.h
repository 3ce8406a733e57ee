#pragma once

#include "messages/RaidMessages.h"
#include "screens/raids/lobby/RaidsContentPage.h"
#include "state/raids/RaidManager.h"
#include "tests/stories/TapToast.h"
#include "tests/stories/combat/FightStory.h"

/// Ann forms a raid party with bots and with the player Bo. Bo's client has no window and only exchanges
/// messages with the server.
class RaidLobbyStory : public FightStory
{
protected:
    /// Seconds by which each frame advances the game's clock while a test waits.
    static constexpr double SecondsPerStep = 0.05;

    static RaidsLobbyManager &Party() { return RaidsLobbyManager::Instance(); }
    static RaidsContentPage &Raids() { return ActivePage<RaidsContentPage>(); }
    static RaidsLobby &Lobby() { return Raids().lobby; }
    static std::string Names()
    {
        std::string names;
        if (const auto *party = Party().CurrentParty())
            for (const auto &member : party->Members)
                names += (names.empty() ? "" : " ") + member.Username;
        return names;
    }
    void ExpectParty(const std::string &names)
    {
        Synchronize();
        EXPECT_EQ(Names(), names);
    }
    [[nodiscard]] static bool Happens(const std::function<bool()> &happened)
    {
        return StepUntil(happened, SecondsPerStep);
    }
    [[nodiscard]] static bool AreReady(size_t members)
    {
        return Happens([=] {
            const auto *party = Party().CurrentParty();
            return party && party->Members.size() == members && party->EveryoneIsReady();
        });
    }

    void Press(const Widget &button)
    {
        Click(button);
        Synchronize();
        AdvanceTime(0.3);
    }
    void CreateParty(RaidType type)
    {
        if (NavigationManager::Instance().ActiveContent() != Content::Raids)
            Open(Content::Raids);
        Press(Raids().Panels()->tabs[size_t(type) - 1].button);
        Press(Raids().entryPages[size_t(type) - 1].gather);
    }
    void Invite(std::string_view name)
    {
        Click(Lobby().recruiting.username);
        Type(name);
        Press(Lobby().recruiting.invite);
    }
    /// Expects the message popup to be open, maybe behind another popup, and closes it.
    void ExpectMessage(std::string_view key)
    {
        EXPECT_EQ(Message(), Text(key));
        CloseMessage();
    }
    std::string Console(const std::string &line) { return server->Console.Run(line); }

    Player &bo = AddPlayer("Bo");
};

#pragma once

#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "server/Player.h"
#include "server/SampleData.h"
#include "session/Requests.h"
#include "state/GameState.h"
#include "state/RegisterMessageHandlers.h"
#include "tests/session/SentMessages.h"
#include "tests/session/SessionWithoutServer.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/PopupManager.h"

/// Returns a player with these items in the first slots. Pass the player to `SignedInPlayer`.
inline Player SamplePlayer(const std::vector<ItemStack> &stacks = {})
{
    [[maybe_unused]] static const bool loaded = (SampleData::Load(), true);
    auto player = NewPlayer("Ann");
    player.GameMode = GameMode::Default;
    player.TutorialStage = FTUEStage::Completed;
    player.IsVerified = true;
    for (const auto &[itemId, amount] : stacks)
        player.AddItem(itemId, amount);
    return player;
}

/// The session and the popups. They must exist before the members of `GameState` are constructed.
struct SessionWithPopups : SessionWithoutServer {
    explicit SessionWithPopups(LoginDataMessage snapshot)
    {
        NetworkClient::OurUsername = snapshot.Username;
        NetworkClient::SessionLoginData = std::move(snapshot);
        RegisterMessageHandlers();
    }

    PopupManager popups;
    SentMessages sent;
};

/// A signed-in player with the state of the game scene and the general popups, without a server. For example,
/// a player with 30 pieces of item 1 and one of item 11:
///
///     SignedInPlayer game(SamplePlayer({{1, 30}, {11, 1}}));
///     game.player.Inventory.AddGold(5, false);
///
/// Tests can register further popups, which are destroyed with this object.
class SignedInPlayer : public SessionWithPopups, public GameState
{
public:
    explicit SignedInPlayer(const Player &sample = SamplePlayer()) : SignedInPlayer(Snapshot(sample)) {}
    /// Signs in with this login data, for example with a changed `Snapshot(SamplePlayer())`.
    explicit SignedInPlayer(LoginDataMessage snapshot) : SessionWithPopups(std::move(snapshot))
    {
        popups.SetActive(true);
        if (!player.SetupGameData())
            throw std::runtime_error("The player could not be set up");
        sent.Clear(); // Removes the requests that are sent at every login.
        Requests::Clear();
    }

    /// Handles the message immediately, as if the server had sent it. The test fails if the message has no
    /// handler or the handler throws.
    template<AnyMessage Sent>
    static void Receive(const Sent &message)
    {
        EXPECT_TRUE(MessageHandlers::Run(Sent::Type, ParseJson(ToJson(message)))) << ToJson(message);
    }

    /// Calls `handler` as if it were the handler of a server message.
    static void Receive(const std::function<void()> &handler)
    {
        NetworkEvents::OnNetworkMessageReceived({}, {});
        handler();
        MessageHandlers::OnHandlerFinished();
    }

    /// Notifies the client that the server has processed all requests.
    static void AcknowledgeRequests()
    {
        Requests::RequestSync();
        while (Requests::CountUnanswered<RequestPetsInfoMessage>())
            Receive(ReceivePetsInfoMessage());
        Requests::Clear();
    }

    /// The text of the message popup. Empty if the popup is closed.
    std::string Message() const
    {
        auto *popup = popups.GetPopup<GenericPopup>();
        return popup->IsOpen() ? popup->message.Text() : "";
    }
};

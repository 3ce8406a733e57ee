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

/// A player of the sample game with these stacks from slot 0 on. Give him more, and sign him in.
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

/// What the parts of the state find when they are made.
struct BeforeTheGameScene : SessionWithoutServer {
    explicit BeforeTheGameScene(LoginDataMessage snapshot)
    {
        NetworkClient::OurUsername = snapshot.Username;
        NetworkClient::SessionLoginData = std::move(snapshot);
        RegisterMessageHandlers();
    }

    PopupManager popups;
    SentMessages sent;
};

/// The popups of general use and the state of the game scene, without a server:
///
///     SignedInPlayer game(SamplePlayer({{1, 30}, {11, 1}}));
///     game.player.Inventory.AddGold(5, false);
///
/// A test registers the popups of other folders afterwards; they go with it.
class SignedInPlayer : public BeforeTheGameScene, public GameState
{
public:
    explicit SignedInPlayer(const Player &sample = SamplePlayer()) : SignedInPlayer(Snapshot(sample)) {}
    /// Begin with `Snapshot(SamplePlayer())`.
    explicit SignedInPlayer(LoginDataMessage snapshot) : BeforeTheGameScene(std::move(snapshot))
    {
        popups.SetActive(true);
        if (!player.SetupGameData())
            throw std::runtime_error("The player could not be set up");
        sent.Clear(); // what every player asks for when he comes
        Requests::Clear();
    }

    /// Runs the message's row at once, as if the server had sent it. Fails when the row does, or there is
    /// none.
    template<AnyMessage Sent>
    static void Receive(const Sent &message)
    {
        EXPECT_TRUE(MessageHandlers::Run(Sent::Type, ParseJson(ToJson(message)))) << ToJson(message);
    }

    /// What the row of a message would do, without the message.
    static void Receive(const std::function<void()> &row)
    {
        NetworkEvents::OnNetworkMessageReceived({}, {});
        row();
        MessageHandlers::OnEnd();
    }

    /// All that was sent until now. It gets no other answer than that.
    static void AcknowledgeRequests()
    {
        Requests::RequestSync();
        while (Requests::Count<RequestPetsInfoMessage>())
            Receive(ReceivePetsInfoMessage());
        Requests::Clear();
    }

    /// What the message popup says; empty when it is not open.
    std::string Message() const
    {
        auto *popup = popups.GetPopup<GenericPopup>();
        return popup->IsOpen() ? popup->message.Text() : "";
    }
};

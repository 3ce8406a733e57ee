/*
 * Tests loadout names, saving, and the handling of loadout responses. A save stays pending until a
 * response confirms or rejects it, and only then do the names change. Valid messages go through
 * `game->Receive`; malformed ones go as raw JSON through `HandleMessage`, because typed messages
 * could not express them.
 */
#include "messages/ItemMessages.h"
#include "tests/state/PlayerTest.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"

namespace
{
class PlayerLoadoutsTest : public PlayerTest
{
protected:
    PlayerLoadouts &Loadouts() { return game->player.Loadouts; }
    /// Handles the message as if the server had sent it. Errors in the handler are only logged.
    void HandleMessage(const char *json)
    {
        const auto message = ParseJson(json);
        // `value()` throws if the JSON has no message number, so a mistyped test message fails
        // here and not unnoticed.
        MessageHandlers::Run(MessageType(MessageCodec::ReadMessageNumber(message).value()), message);
    }
};
} // namespace

TEST_F(PlayerLoadoutsTest, UpdateTheirNamesButNotWithAnEmptyList)
{
    SignIn();
    // The second pass shows that a repeated list replaces the names and does not append to them.
    for (int response = 0; response < 2; ++response) {
        game->Receive(SendLoadoutMessage{.LoadoutNames = {"", "Miner"}});
        ASSERT_EQ(Loadouts().LoadoutNames.size(), 18u);
        // An empty or absent name becomes a default counted from 1, so index 17 reads "Loadout
        // 18".
        EXPECT_EQ(Loadouts().LoadoutNames[0], "Loadout 1");
        EXPECT_EQ(Loadouts().LoadoutNames[1], "Miner");
        EXPECT_EQ(Loadouts().LoadoutNames[17], "Loadout 18");
    }
    game->Receive(SendLoadoutMessage());
    EXPECT_EQ(Loadouts().LoadoutNames[1], "Miner");
}

TEST_F(PlayerLoadoutsTest, ApplyTheSavedLoadoutWhenTheResponseArrivesLate)
{
    SignIn();
    game->Receive(SendLoadoutMessage{.LoadoutNames = {"Miner"}});
    std::vector<std::string> saved;
    const auto saves =
        PlayerLoadouts::OnSaved.Subscribe([&](const LoadoutSave &save) { saved.push_back(save.Name); });
    const ErrorMessage success{.Error = ErrorType::LoadoutSaveSuccess};

    Loadouts().Save({1, {Spear}, "Duel"});
    // This save is dropped, not queued, while the first is pending; index 2 therefore keeps its
    // default name below.
    Loadouts().Save({2, {Helm}, "Late"});
    EXPECT_EQ(game->sent.Take<SaveLoadoutMessage>().NewName, "Duel");
    EXPECT_TRUE(game->sent.IsEmpty()) << "the next response would not show which save it confirms";
    game->Receive(success);
    game->AcknowledgeRequests();
    // A second success finds no pending save, so `OnSaved` has been raised once for the two
    // responses.
    game->Receive(success);
    EXPECT_EQ(saved, std::vector<std::string>{"Duel"});
    EXPECT_EQ(Loadouts().LoadoutNames[1], "Duel");
    EXPECT_EQ(Loadouts().LoadoutNames[2], "Loadout 3");

    Loadouts().Save({0, {}, "Duel"});
    // The rejection discards the pending save. The success that follows must not apply it, and
    // index 0 stays "Miner".
    game->Receive(ErrorMessage{.Error = ErrorType::LoadoutNameTaken});
    game->AcknowledgeRequests();
    game->Receive(success);
    EXPECT_EQ(Loadouts().LoadoutNames[0], "Miner");
    Loadouts().Save({0, {}, ""});
    // The name comes from the pending save and not from the message: the empty name turns into
    // "Loadout 1", and "Other" is ignored.
    game->Receive(SaveLoadoutMessage{.NewName = "Other"}); // Some servers confirm a save with this message.
    EXPECT_EQ(game->Message(), GetLocalizedValue("loadout_save_successful"));
    EXPECT_EQ(Loadouts().LoadoutNames[0], "Loadout 1");
    // Removes the requests sent so far, so that `Take` below can only find the new one. That it
    // was sent shows that the confirmation ended the pending state.
    game->sent.Clear();
    Loadouts().Save({0, {}, "Next"});
    EXPECT_EQ(game->sent.Take<SaveLoadoutMessage>().NewName, "Next");
}

TEST_F(PlayerLoadoutsTest, InvalidResponseClosesTheLoadingPopupAndChangesNothing)
{
    sample = SamplePlayer({{Helm, 1}});
    sample.Equipment.ItemIds = {Spear};
    SignIn();
    int raised = 0;
    const auto loadouts = NetworkClient::OnLoadoutMessageReceived.Subscribe([&](const auto &) { ++raised; });
    // Each response is broken in one way: an unknown item id, an index just past the last loadout
    // (17), or a value of the wrong type.
    for (const auto *response : {
             R"({"MsgType":202,"ItemIds":[15,9999],"LoadoutNames":["Miner"]})",
             R"({"MsgType":202,"Index":18})",
             R"({"MsgType":202,"ItemIds":"all"})",
             R"({"MsgType":205,"ItemIds":[15,9999]})",
             R"({"MsgType":206,"ItemIds":[9999]})",
             R"({"MsgType":209,"TaskLoadouts":7})",
         }) {
        SCOPED_TRACE(response);
        // The popup is opened first because a rejected response must still close it; otherwise the
        // player would be stuck behind it.
        Popups::ShowLoading();
        HandleMessage(response);
        Clock::Step(0.5);
        EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
        EXPECT_EQ(game->Message(), "");
        // The first response also carries the usable name "Miner". One bad field rejects the whole
        // message, so no part of it may be applied.
        EXPECT_TRUE(Loadouts().LoadoutNames.empty());
        EXPECT_EQ(game->player.Equipment.Worn(), sample.Equipment);
        EXPECT_EQ(raised, 0);
    }
}

TEST_F(PlayerLoadoutsTest, EscapeTheNameInNotifications)
{
    sample = SamplePlayer({{Helm, 1}});
    sample.Equipment.ItemIds = {Spear};
    auto &player = SignIn();
    // The name contains markup and has to appear as plain text in the toast, not be interpreted.
    game->Receive(LoadoutEquippedMessage{.ItemIds = {Helm}, .LoadoutName = "<b>Duel</b>"});
    Clock::Step(0.5);
    EXPECT_EQ(player.GetEquippedItemIds(), std::vector<int>{Helm});
    EXPECT_EQ(Toasts(),
              std::vector{GetLocalizedValue("loadout_equip_successful", Markup::Escape("<b>Duel</b>"))});
    // Missing items are reported in a message, each name preceded by a line break.
    game->Receive(LoadoutItemsNoLongerOwnedMessage{.ItemIds = {Ore, Helm}});
    EXPECT_EQ(game->Message(),
              GetLocalizedValue("loadout_item_no_longer_owned", "<br>Copper ore<br>Bronze helm"));
}

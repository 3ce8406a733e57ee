/*
 * Feeds error messages, which have type 5, to the session's handlers and checks what the player
 * sees: a message popup, a disconnect reason, an event or a question. No server is involved, since
 * the fixture calls the handlers directly and records disconnect reasons in a list. Cases that
 * share a test close the popups after each round, so that one error's text cannot pass for the
 * next one's.
 */
#include "engine/GameTime.h"
#include "tests/session/SessionHandlersTest.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"

namespace
{
class ServerErrorsTest : public SessionHandlersTest
{
protected:
    // The game time is global, so a time set by one test would otherwise remain for the next.
    ~ServerErrorsTest() override { GameTime::Reset(); }

    /// Handles an error message from the server while the loading popup is open.
    void ReceiveError(int error, const std::string &key = "")
    {
        // The loading popup has to be open first, or the check at the end would prove nothing
        // about the handler closing it.
        Popups::ShowLoading();
        Clock::Step(0.5);
        Receive(5, "\"Error\":" + std::to_string(error) + ",\"LocKey\":\"" + key + '"');
        EXPECT_FALSE(IsOpen(HardPopup::LoadingPopup));
    }

    std::vector<std::string> disconnectReasons;
    // Declared after the list it writes to, so it is destroyed first and cannot call back into a
    // destroyed vector.
    Subscription disconnects = NetworkClient::OnDisconnectedFromServer.Subscribe(
        [this](auto &reason) { disconnectReasons.push_back(reason); });
};
} // namespace

TEST_F(ServerErrorsTest, ShowAMessage)
{
    // Describes what happens to a confirmation popup that is already open. `Plain` leaves it open,
    // while both other values expect it to close. `StaysOnTabChange` also expects the message
    // popup to have DontHideFromOutsideScript set, so error 32 checks both effects.
    enum PopupBehaviour { Plain, HidesPopupOnTop, StaysOnTabChange };
    const struct {
        int error;
        const char *key;
        PopupBehaviour behaviour = Plain;
    } cases[] = {
        {7, "other_player_is_offline"},
        {8, "other_player_inventory_is_full"},
        {9, "operation_couldnt_be_completed"},
        {10, "player_not_whitelisted"},
        {11, "other_player_is_busy"},
        {13, "party_is_full"},
        {14, "cant_do_that_while_in_raid"},
        {15, "cant_send_item_to_ironman", HidesPopupOnTop},
        {16, "cant_invite_ironman_to_clan", HidesPopupOnTop},
        {17, "cant_invite_ironman_to_party", HidesPopupOnTop},
        {18, "cant_do_that_in_ironman", HidesPopupOnTop},
        {19, "cant_join_ironman_clan", HidesPopupOnTop},
        {20, "event_is_already_running", HidesPopupOnTop},
        {21, "no_online_guild_members", HidesPopupOnTop},
        {22, "event_is_on_cooldown", HidesPopupOnTop},
        {23, "daily_events_already_completed"},
        {25, "cant_do_that_while_in_clan_event", HidesPopupOnTop},
        {28, "other_player_cant_receive_items_right_now", HidesPopupOnTop},
        {29, "loadout_save_successful"},
        {30, "loadout_is_empty", HidesPopupOnTop},
        {31, "loadout_already_equipped", HidesPopupOnTop},
        {32, "inventory_too_full_to_equip_loadout", StaysOnTabChange},
        {33, "inventory_is_full2", StaysOnTabChange},
        {34, "loadout_name_taken", StaysOnTabChange},
        {35, "vault_is_full", StaysOnTabChange},
        {36, "purchase_failed_server", StaysOnTabChange},
        {37, "application_has_expired"},
        {38, "feature_is_disabled"},
        {39, "operation_couldnt_be_completed"},
        {40, "too_many_items_sent_to_player"},
        {41, "player_has_too_many_items_in_retrieval"},
        {42, "player_not_found_by_username"},
        {43, "player_has_blocked_you"},
        {44, "doing_that_would_put_you_over_the_item_limit"},
        {45, "daily_experience_cap_reached"},
        {46, "that_name_is_taken"},
        {47, "player_already_blocked"},
        {48, "player_not_blocked"},
        {49, "other_player_needs_to_be_registered"},
        {50, "request_couldnt_be_processed_try_again"},
        {52, "operation_couldnt_be_completed", StaysOnTabChange},
    };
    for (const auto &[error, key, behaviour] : cases) {
        SCOPED_TRACE(error);
        // Gives the error something to close. Without an open popup, the cases that hide it would
        // pass trivially.
        popups.SetupHardPopup<ConfirmationPopup>().Setup({});
        // Sent without a LocKey, so the text has to come from the client's own choice for the
        // number.
        Receive(5, "\"Error\":" + std::to_string(error));
        Clock::Step(0.5);
        EXPECT_EQ(Message(), TextOf(key));
        EXPECT_EQ(IsOpen(HardPopup::ConfirmationPopup), behaviour == Plain);
        EXPECT_EQ(popups.GetPopup<GenericPopup>()->DontHideFromOutsideScript, behaviour == StaysOnTabChange);
        Popups::CloseAll();
    }
    // Checked once after the loop, because none of the errors in the table may end the session.
    EXPECT_TRUE(disconnectReasons.empty());
}

TEST_F(ServerErrorsTest, UseTheServersTextOnlyForPurchasesAndUnknownErrors)
{
    // Each error arrives with the same key. Error 36 has its own text in the table above, but the
    // server's key wins; 51 is not in that table and also takes the server's key; 9 ignores it.
    const std::pair<int, const char *> cases[] = {
        {36, "party_is_full"}, {51, "party_is_full"}, {9, "operation_couldnt_be_completed"}};
    for (const auto &[error, shown] : cases) {
        ReceiveError(error, "party_is_full");
        EXPECT_EQ(Message(), TextOf(shown)) << error;
        Popups::CloseAll();
    }
}

TEST_F(ServerErrorsTest, SomeErrorsEndTheSession)
{
    // The reasons are searched for as parts of the full text. Errors 4 and 27 are compared with
    // literal words, the others with localized texts.
    const std::pair<int, std::string> cases[] = {{3, TextOf("client_build_ahead_of_server_info")},
                                                 {4, "inventory was no longer the same"},
                                                 {5, TextOf("too_many_logged_in_clients")},
                                                 {6, TextOf("daily_login_limit_reached")},
                                                 {27, "not on the list of testers"}};
    for (const auto &[error, reason] : cases) {
        ReceiveError(error);
        // Stops the test if there is no single reason, because the next line reads the first
        // element.
        ASSERT_EQ(disconnectReasons.size(), 1u) << error;
        EXPECT_NE(disconnectReasons[0].find(reason), std::string::npos) << disconnectReasons[0];
        EXPECT_NE(Message(), "");
        Popups::CloseAll();
        // Emptied so that the next error is again expected to leave exactly one reason.
        disconnectReasons.clear();
    }
}

TEST_F(ServerErrorsTest, SomeErrorsRaiseAnEvent)
{
    // Collects both events in one string, which checks their order and that each was raised only
    // once.
    std::string raised;
    const auto expired =
        NetworkClient::OnAttemptedToAcceptExpiredRaidInvitation.Subscribe([&] { raised += "expired "; });
    const auto saved = NetworkClient::OnLoadoutSaveSuccessful.Subscribe([&] { raised += "saved "; });
    ReceiveError(12);
    // Error 12 only raises its event. Error 29 below raises one too, although it also has a
    // message in the table of the first test.
    EXPECT_EQ(Message(), "");
    ReceiveError(29);
    EXPECT_EQ(raised, "expired saved ");
}

TEST_F(ServerErrorsTest, ClanEventErrorsDoNotReplaceAnOpenMessage)
{
    Popups::ShowMessage("first");
    // Errors 22 and 23 do show a text when no message is open, as the table above expects. Here
    // the open message has priority.
    ReceiveError(22);
    ReceiveError(23);
    EXPECT_EQ(Message(), "first");
}

TEST_F(ServerErrorsTest, ShowTheTimeUntilANewMemberCanJoinClanEvents)
{
    using namespace LocalizationManager;
    // At 22:30 there are 90 minutes left until midnight, which is the waiting time expected in the
    // message.
    GameTime::Set(DateTime(2025, 3, 1, 22, 30));
    Receive(5, R"("Error":24)");
    EXPECT_EQ(Message(), GetLocalizedValue("cant_join_guild_event_because_of_guild_change",
                                           GetLocalizedTimerWithTwoValues(std::chrono::minutes(90))));
}

TEST_F(ServerErrorsTest, HideTheLoadingPopupAfterAnInvalidError)
{
    Popups::ShowLoading();
    // A name instead of a number gives no error to show, but the loading popup must still close,
    // or the player would be stuck behind it.
    Receive(5, R"("Error":"NoSuchError")");
    EXPECT_FALSE(IsOpen(HardPopup::LoadingPopup));
    EXPECT_EQ(Message(), "");

    // Leaving the member out is a different case from an invalid value: it opens a confirmation
    // popup with a question instead of staying silent.
    Receive(5);
    EXPECT_EQ(popups.GetPopup<ConfirmationPopup>()->question.Text(), TextOf("already_logged_in"));
}

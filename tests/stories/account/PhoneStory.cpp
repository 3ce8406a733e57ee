/*
 * Registers a phone number as second factor and signs in with the code sent to it, reading the
 * code from the server in place of a real phone. A test either registers the number through the
 * popup or writes it into Ann's record before signing in, which makes the server request a code.
 * Wrong codes, lost answers, cancelled sign-ins and repeated requests are played through the same
 * two popups. Helpers that contain assertions return early on failure, so the caller must check
 * for that itself.
 */
#include "screens/account/RequestTwoFactorAuthenticationCodePopup.h"
#include "screens/account/TwoFactorAuthenticationPopup.h"
#include "screens/menu/SidebarMenuPopup.h"
#include "server/NetworkSimulation.h"
#include "server/account/PhoneCodes.h"
#include "tests/state/SignedInPlayer.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
constexpr auto Phone = "+358 40 1234567";

/// The player Ann signs in by e-mail, with a phone as second factor.
class PhoneStory : public LobbyStory
{
protected:
    // Ann starts without a phone number, so her sign-in needs no code until a test gives her one.
    PhoneStory() { AddAccount("Ann"); }

    // Looks Ann up on each call, because a test that replaces the server would be left with a
    // dangling reference. She must exist, since the result is dereferenced unchecked.
    Player &Ann() { return *server->Players.Find("Ann"); }
    // Yields an empty string once the code has been used.
    std::string SentCode() { return server->PhoneCodes.CodeOf(Ann()); }
    TwoFactorAuthenticationPopup &Registration() { return Popup<TwoFactorAuthenticationPopup>(); }
    RequestTwoFactorAuthenticationCodePopup &CodePopup()
    {
        return Popup<RequestTwoFactorAuthenticationCodePopup>();
    }

    // Waits for the popup, since it becomes visible only when the server has told whether a phone
    // is registered. A failed ASSERT_TRUE leaves just this function; ASSERT_NO_FATAL_FAILURE
    // around the call also ends the test.
    void OpenRegistration()
    {
        Popups::Open<SidebarMenuPopup>();
        Click(Popup<SidebarMenuPopup>().twoFactorAuthentication);
        ASSERT_TRUE(StepUntil([&] { return Registration().IsVisible(); }));
    }
    /// Signs in until the game requests the code sent to Ann's registered phone.
    void SignInUntilCodeIsRequested()
    {
        BeginSignIn("Ann");
        ASSERT_TRUE(StepUntil([&] { return CodePopup().IsVisible(); }));
    }
    void EnterCode(const std::string &code)
    {
        CodePopup().code.Change(code);
        Click(CodePopup().send);
    }
};
} // namespace

TEST_F(PhoneStory, RequiresACodeAtTheNextSignIn)
{
    BeginSignIn("Ann");
    ASSERT_TRUE(ReachesGame());
    game->popups.CloseAllActivePopups();
    ASSERT_NO_FATAL_FAILURE(OpenRegistration());
    // The code field stays locked as long as no code has been sent.
    EXPECT_FALSE(Registration().code.IsInteractable());
    TakeScreenshot("two-factor-not-registered");
    Click(Registration().phoneNumber);
    Type("12\n");
    EXPECT_EQ(NextMessage(), Text("invalid_phone_number"));
    CloseMessage();
    Registration().phoneNumber.Change(Phone);
    Click(Registration().sendCode);
    EXPECT_EQ(NextMessage(), Text("initial_phone_number_registration_success"));
    CloseMessage();
    Type(SentCode()); // the keyboard focus has moved to the code field
    EXPECT_EQ(Registration().code.Text(), SentCode());
    // Sending the code does not store the number yet. The record changes only after the code is
    // entered and confirmed, as the check further down shows.
    EXPECT_EQ(Ann().Phone, "");
    Click(Registration().enterCode);
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(NextMessage(), Text("phone_number_successfully_registered"));
    CloseMessage();
    EXPECT_EQ(Ann().Phone, Phone);
    EXPECT_TRUE(Registration().registered.IsVisible());
    TakeScreenshot("two-factor-registered");
    UsePhone();
    TakeScreenshot("two-factor-registered-phone");

    // Ends the game before its server, then starts both again, so the number must come from what
    // the server has stored. The code is then requested because of that number.
    QuitGame();
    server.reset();
    StartServer();
    StartGame();
    ASSERT_NO_FATAL_FAILURE(SignInUntilCodeIsRequested());
    TakeScreenshot("two-factor-question");
    const auto code = SentCode();
    // Picks a code that is certainly wrong: if 123456 happens to be the one sent, 654321 is
    // entered, otherwise 123456.
    EnterCode(code == "123456" ? "654321" : "123456");
    EXPECT_EQ(NextMessage(), Text("submitted_two_factor_authentication_code_invalid"));
    CloseMessage();
    EXPECT_TRUE(CodePopup().IsOpen());
    // Types without clicking a field first, so the focus must be in the code field again after the
    // message. The space has to be ignored, and the line feed submits.
    Type(code + " \n"); // phone keyboards add a space
    ASSERT_TRUE(ReachesGame());
    EXPECT_FALSE(CodePopup().IsActive());
    EXPECT_EQ(SentCode(), "") << "a code is valid only once";
}

TEST_F(PhoneStory, RegistersANumberOnceOnASlowConnection)
{
    Play(Ann());
    ASSERT_NO_FATAL_FAILURE(OpenRegistration());
    Registration().phoneNumber.Change(Phone);
    // The click is passed as a function, so ExpectOneRequest() decides when it runs and can watch
    // the requests around it.
    ExpectOneRequest([&] { Click(Registration().sendCode); });
    EXPECT_EQ(NextMessage(), Text("initial_phone_number_registration_success"));
}

TEST_F(PhoneStory, ClosingTheCodePopupReturnsToTheForm)
{
    Ann().Phone = Phone;
    ASSERT_NO_FATAL_FAILURE(SignInUntilCodeIsRequested());
    // Closing the popup gives up the sign-in: the connection is dropped, the form returns, and no
    // error is shown for what the player chose to do.
    CodePopup().close.click();
    EXPECT_TRUE(Form().IsActive());
    EXPECT_FALSE(CodePopup().IsActive() || NetworkClient::TcpClient);
    EXPECT_EQ(Message(), "");

    SignInUntilCodeIsRequested();
    // This character is Escape, which must have the same effect as the close button.
    Type("\x1b");
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(PhoneStory, TheCodeCanBeSentAgainAfterATimeout)
{
    Ann().Phone = Phone;
    ASSERT_NO_FATAL_FAILURE(SignInUntilCodeIsRequested());
    server->Console.Run("silence on");
    EnterCode(SentCode());
    // Receives an unsolicited message, which must not count as the response.
    SignedInPlayer::Receive(SendAuthenticationStateMessage());
    // Nothing is shown after 14 seconds, but the message is there after 15.1, so the client's
    // limit lies between the two. The unsolicited message above must not end the wait early.
    AdvanceTime(14);
    EXPECT_EQ(Message(), "");
    AdvanceTime(1.1);
    EXPECT_EQ(Message(), Text("operation_couldnt_be_completed"));
    EXPECT_TRUE(CodePopup().IsOpen() && NetworkClient::IsConnected());
    CloseMessage();
    EnterCode(std::string(118, '1')); // too long to be encrypted
    // Message() does not wait, so this error must appear at once, without another timeout. The
    // loading popup must not stay open either, or it would cover the form.
    EXPECT_EQ(Message(), Text("operation_couldnt_be_completed"));
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());
    CloseMessage();
    server->Console.Run("silence off");
    // The popup and the connection have outlived both failures, so the sign-in can be completed
    // without starting again.
    EnterCode(SentCode());
    EXPECT_TRUE(ReachesGame());
}

TEST_F(PhoneStory, AllowsFiveWrongCodesAndEndsTheOlderSessionOnlyAfterTheRightOne)
{
    auto &ann = Ann();
    const auto older = Join(ann);
    ann.Phone = Phone;
    BeginSignIn("Ann");
    ASSERT_TRUE(StepUntil([&] { return Popup<ConfirmationPopup>().IsVisible(); }));
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(StepUntil([&] { return CodePopup().IsVisible(); }));
    // Four wrong codes are each answered as invalid. The fifth, first in the list below, exhausts
    // the tries, and then even the right code is refused.
    for (int tries = 0; tries < 4; ++tries) {
        EnterCode("no");
        EXPECT_EQ(NextMessage(), Text("submitted_two_factor_authentication_code_invalid"));
        CloseMessage();
    }
    // Both entries are created before the first pass, so SentCode() is read before the fifth wrong
    // code is entered.
    for (const auto &code : {std::string("no"), SentCode()}) {
        EnterCode(code);
        EXPECT_EQ(NextMessage(), Text("too_many_wrong_codes"));
        CloseMessage();
    }
    EXPECT_TRUE(server->GameServer.Find(ann)) << "the older session continues";
}

TEST_F(PhoneStory, RequestsTheStateOncePerSession)
{
    int requests = 0;
    // Leaves the first request unanswered and answers from the second on. Opening the popup first
    // times out (1 request), then it asks again and opens (2), and the third time it uses the
    // state it knows (still 2).
    server->GameServer.Replace<RequestAuthenticationStateMessage>([&](auto &session, auto &) {
        if (++requests > 1)
            server->GameServer.Send(session, SendAuthenticationStateMessage());
    });
    Play(Ann());
    Popups::Open<SidebarMenuPopup>();
    Click(Popup<SidebarMenuPopup>().twoFactorAuthentication);
    AdvanceTime(6); // waits until the client stops waiting for the response
    EXPECT_FALSE(Registration().IsActive() || Popup<LoadingPopup>().IsActive());
    for (int i = 0; i < 2; ++i) {
        ASSERT_NO_FATAL_FAILURE(OpenRegistration());
        Registration().close.click();
        AdvanceTime(0.5);
    }
    EXPECT_EQ(requests, 2);

    NetworkClient::Disconnect({}, true, true);
    AdvanceTime(3);
    // A new session must not rely on the state of the previous one, so opening the popup asks a
    // third time.
    Play(Ann());
    OpenRegistration();
    EXPECT_EQ(requests, 3);
}

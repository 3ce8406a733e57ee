/*
 * Plays a guest through registration, from the header button over the form to the confirmation,
 * against a server in the same process. A test changes the form's fields, clicks, and reads the
 * outcome as a message; then it compares what the client shows with the player's record on the
 * server. Errors found by the form appear right after the click and are read with Message(), while
 * answers that take time are awaited with NextMessage(). A shown message is closed before the form
 * is used again. The last test needs no client and checks what a change of name does on the
 * server.
 */
#include "screens/account/AccountVerificationPopup.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "screens/menu/HeaderButton.h"
#include "screens/player/PlayerHeader.h"
#include "server/clan/Clans.h"
#include "state/account/GuestModeManager.h"
#include "state/clan/GuildManager.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/lobby/LobbyStory.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"

namespace
{
// Gives the tests a guest who is in the game and the registration form as Form(). This Form()
// hides the one of LobbyStory, so a test that returns to the lobby has to write LobbyStory::Form()
// for the sign-in fields.
class GuestStory : public LobbyStory
{
protected:
    // The same layer holds the lobby before the game is entered. The cast to a reference throws
    // std::bad_cast there, so this and the two header helpers work only while the game's frame is
    // showing.
    GameFrame &Frame() { return dynamic_cast<GameFrame &>(game->stage.layers[0]); }
    HeaderButton &RegisterButton() { return dynamic_cast<HeaderButton &>(Frame().header[0]); }
    AccountVerificationPopup &Form() { return Popup<AccountVerificationPopup>(); }
    std::string NameInHeader() { return dynamic_cast<PlayerHeader &>(Frame().status[0]).name.Text(); }

    // Prepares the record before signing in, so that the client starts as a guest. The five ore
    // let a test check later that registration keeps the guest's items.
    Player &PlayAsGuest()
    {
        auto &guest = AddPlayer("Guest123456789");
        guest.IsVerified = false;
        guest.AddItem(SampleItems::Ore, 5);
        Play(guest);
        return guest;
    }
    // Sets the four fields without key presses or focus. The display name stays as it is, so a
    // test that wants another name changes it separately.
    void Fill(const std::string &email, const std::string &emailAgain, const std::string &password,
              const std::string &passwordAgain)
    {
        Form().email.Change(email);
        Form().emailAgain.Change(emailAgain);
        Form().password.Change(password);
        Form().passwordAgain.Change(passwordAgain);
    }
    // Needs input that passes the form's own checks, because otherwise a message appears in place
    // of the confirmation. Tests of such mistakes click the verify button alone.
    void Verify()
    {
        Click(Form().verify);
        Click(Popup<ConfirmationPopup>().accept);
    }
};
} // namespace

TEST_F(GuestStory, AGuestRegistersDuringPlay)
{
    auto &guest = PlayAsGuest();
    Click(RegisterButton().button);
    TakeScreenshot("guest-registers");
    Form().displayName.Change("HaIvard"); // looks like "Halvard", with a capital I for the l
    Click(Form().updateName);
    EXPECT_EQ(NextMessage(), Text("username_change_failed"));
    CloseMessage();
    Form().displayName.Change("Ysolde");
    Click(Form().updateName);
    EXPECT_EQ(NextMessage(), Text("username_updated"));
    CloseMessage();
    EXPECT_EQ(NameInHeader(), "Ysolde");
    EXPECT_EQ(guest.Username, "Ysolde");

    Click(Form().email);
    // The tabs lead through the four fields in order, and the line feed submits the form like
    // Return, so the verify button is not clicked. The password equals Secret, which the sign-in
    // below relies on.
    Type("ysolde@farrow.test\tysolde@farrow.test\tlamp oil 77\tlamp oil 77\n");
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(NextMessage(), Text("registration_finished"));
    CloseMessage();
    EXPECT_FALSE(Form().IsActive() || RegisterButton().button.IsVisible());
    EXPECT_FALSE(GuestModeManager::Instance().IsGuest());
    // Joined, the two texts are empty only if both fields are, so neither the password nor the
    // address stays behind in the closed form.
    EXPECT_EQ(Form().password.Text() + Form().email.Text(), "");

    // Uses the new name during the same session, so the invitation arrives only if the server
    // already knows the guest as Ysolde.
    server->Console.Run("clan-invite Signe Ysolde");
    auto &invitations = Popup<ClanInvitationsPopup>();
    Synchronize();
    Popups::Open<ClanInvitationsPopup>();
    Click(invitations.invitations[0].accept);
    EXPECT_TRUE(WaitUntil([] { return GuildManager::FindOurGuild() != nullptr; }));
    ExpectSynchronized();

    NetworkClient::Disconnect({}, true, true);
    // Waits for the end of the scene change as well, because the lobby's form is used next and
    // Frame() no longer applies.
    ASSERT_TRUE(StepUntil([&] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
    AdvanceTime(3);
    EXPECT_EQ(LobbyStory::Form().email.Text(), "") << "\"Remember me\" is off";
    LobbyStory::Form().email.Change("ysolde@farrow.test");
    LobbyStory::Form().password.Change(Secret);
    Click(LobbyStory::Form().signIn);
    ASSERT_TRUE(ReachesGame());
    EXPECT_EQ(PlayerData::Instance().Username, "Ysolde");
    // These are the five ore from PlayAsGuest(), now reached through the new e-mail address and
    // password.
    EXPECT_EQ(PlayerData::Instance().GetItemAmount(SampleItems::Ore), 5);
}

TEST_F(GuestStory, ShowsWhyARegistrationIsInvalid)
{
    // Occupies the address that EmailOf("ada") yields, which the guest tries to register further
    // down.
    AddAccount("ada");
    PlayAsGuest();
    Click(RegisterButton().button);
    const struct {
        const char *email, *emailAgain, *password, *passwordAgain, *textKey;
    } mistakes[]{{"a@b.c", "a@b.c", "x", "", "registration_fields_not_filled"},
                 {"a@b.c", "A@b.c", "x", "x", "email_mismatch"},
                 {"a@b.c", "a@b.c", "x", "X", "password_mismatch"}};
    for (const auto &mistake : mistakes) {
        Fill(mistake.email, mistake.emailAgain, mistake.password, mistake.passwordAgain);
        Click(Form().verify);
        EXPECT_EQ(Message(), Text(mistake.textKey));
        CloseMessage();
    }

    int reports = 0;
    // Counts the client's reports of a verified account instead of handling them. The count must
    // still be 0 at the end, because the account service refuses each of the three attempts.
    server->GameServer.Replace<VerifyAccountMessage>([&](auto &, auto &) { ++reports; });
    // Five characters are one fewer than the minimum of six. The form lets them pass to the
    // confirmation, and the refusal comes afterwards.
    Fill(EmailOf("ada"), EmailOf("ada"), "short", "short");
    Verify();
    EXPECT_EQ(NextMessage(), "A password has 6 to 100 characters.");
    CloseMessage();
    Fill(EmailOf("ada"), EmailOf("ada"), Secret, Secret);
    Verify();
    EXPECT_EQ(NextMessage(), "This e-mail has an account already.");
    CloseMessage();
    // The fields still hold the values of the last attempt, so Verify() can run again without
    // filling them in.
    server->WebApi.ForcedStatuses = {{"/Account/v1/credentials", 500}};
    Verify();
    EXPECT_EQ(NextMessage(), Text("account_service_bad_answer"));
    Synchronize();
    EXPECT_TRUE(Form().IsOpen() && GuestModeManager::Instance().IsGuest());
    EXPECT_EQ(reports, 0);
}

TEST_F(GuestStory, RegistersWithTheTypedName)
{
    // Takes the name Ada, so that the guest's attempt to use it fails.
    AddAccount("Ada");
    auto &guest = PlayAsGuest();
    Click(RegisterButton().button);
    Fill("bo@farrow.test", "bo@farrow.test", Secret, Secret);
    // A name of spaces counts as missing and is refused before the confirmation opens.
    Form().displayName.Change(" ");
    Click(Form().verify);
    EXPECT_EQ(Message(), Text("enter_username"));
    CloseMessage();
    Form().displayName.Change("Ada");
    // The update button is not clicked here: verifying applies the typed name too. The name has to
    // come first, since a refused name must leave the player a guest who can try another.
    Verify();
    EXPECT_EQ(NextMessage(), Text("username_change_failed"));
    CloseMessage();
    Synchronize();
    EXPECT_TRUE(GuestModeManager::Instance().IsGuest()) << "A registered player cannot change the name.";

    Form().displayName.Change("Bo");
    // Does not use Verify(), because the question must be read before it is accepted.
    Click(Form().verify);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(),
              LocalizationManager::GetLocalizedValue("registration_confirmation", "Bo"));
    TakeScreenshot("guest-registers-with-a-new-name");
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(NextMessage(), Text("registration_finished"));
    EXPECT_EQ(guest.Username, "Bo");
    EXPECT_EQ(guest.Email, "bo@farrow.test");
}

// Closes the popups while an answer is still outstanding. The result must reach the header and the
// client's state without the form being open.
TEST_F(GuestStory, UpdatesNameAndStatusAfterTheFormHasClosed)
{
    PlayAsGuest();
    Click(RegisterButton().button);
    // The two spaces between the words become one in the accepted name.
    Form().displayName.Change("Ada  Lee");
    Click(Form().updateName);
    game->popups.CloseAllActivePopups();
    Synchronize();
    AdvanceTime(0.1);
    EXPECT_EQ(NameInHeader(), "Ada Lee");
    EXPECT_EQ(NetworkClient::OurUsername, "Ada Lee");

    // The delay keeps the answer away until the popups are closed. The check for a guest right
    // after closing proves that the answer was still outstanding, and StepUntil() then waits for
    // it.
    server->WebApi.Delay = 2;
    Click(RegisterButton().button);
    // No account named ada is added in this test, so the address is free.
    Fill(EmailOf("ada"), EmailOf("ada"), Secret, Secret);
    Verify();
    game->popups.CloseAllActivePopups();
    EXPECT_TRUE(GuestModeManager::Instance().IsGuest());
    EXPECT_TRUE(StepUntil([] { return !GuestModeManager::Instance().IsGuest(); }));
    server->WebApi.Delay = 0;
}

TEST_F(GuestStory, AGuestIsRegisteredEvenIfTheResponseWasLost)
{
    auto &guest = PlayAsGuest();
    guest.CustomId = "his device";
    Click(RegisterButton().button);
    Fill(EmailOf("ada"), EmailOf("ada"), Secret, Secret);
    // The delay of 60 far exceeds the 10.2 that pass below, so the client reports a timeout
    // although the server has carried out the registration.
    server->WebApi.Delay = 60;
    Verify();
    AdvanceTime(10.2);
    EXPECT_EQ(NextMessage(), Text("account_service_timeout"));
    CloseMessage();
    server->WebApi.Delay = 0;
    // A different password shows which of the two counts. The answer says that it is the first,
    // and the client then stops treating the player as a guest.
    Fill(EmailOf("ada"), EmailOf("ada"), "another one", "another one");
    Verify();
    EXPECT_NE(NextMessage().find("the one that you chose first"), std::string::npos) << Message();
    EXPECT_FALSE(GuestModeManager::Instance().IsGuest());
    Synchronize();
    EXPECT_EQ(guest.CustomId, "his device")
        << "the device must still sign in, in case the e-mail address is wrong";
}

// Clan ranks, log entries and block lists refer to players by name, so a renaming has to update
// each of them.
TEST_F(GuestStory, KeepsTheClanMembershipAfterANameChange)
{
    auto &guest = AddPlayer("Guest123456789");
    auto &clan = server->Clans.Add("Night Watch", guest);
    clan.AddLogEntry(guest.Username, "Kept");
    // Issued before the renaming, the ticket must still lead to the same Player object afterwards,
    // as the comparison of addresses checks.
    const auto ticket = server->Players.IssueTicket(guest);
    auto &other = AddPlayer("Ann");
    other.Chat.Blocked = {guest.Username};
    server->Players.Rename(guest, "Ysolde");
    EXPECT_EQ(clan.Guild.GetPlayerRank("Ysolde"), GuildRank::leader);
    EXPECT_EQ(clan.Log.front().Username, "Ysolde");
    EXPECT_EQ(server->Players.FindByTicket(ticket), &guest);
    EXPECT_EQ(other.Chat.Blocked, std::vector<std::string>{"Ysolde"});
}

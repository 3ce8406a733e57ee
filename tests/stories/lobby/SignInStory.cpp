/*
 * Plays through registration, guest accounts, remembered logins, password recovery and the choice
 * of game mode, mostly as a player would, with keys, clicks and taps. The tests then compare three
 * places that must agree: what the form shows, what the server knows and what the device has
 * saved. Several tests restart the game, or write the preferences file as a second window would,
 * to see which login survives. Where an answer from the server matters, a test replaces the
 * handler for that message and so decides whether and how it is answered.
 */
#include "engine/FileLock.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"
#include "screens/lobby/SavedProfiles.h"
#include "session/AuthenticationLogic.h"
#include "session/LoginTracker.h"
#include "session/RememberedLogin.h"
#include "state/account/GuestModeManager.h"
#include "tests/Texts.h"
#include "tests/stories/lobby/LobbyStory.h"

using SignInStory = LobbyStory;

TEST_F(SignInStory, SignsInWithOneClickAfterTheRegistration)
{
    std::string log;
    // Log lines can come from several threads, hence the mutex. It is held by a shared pointer
    // because a mutex cannot be copied, and a lambda that owned one could not be copied either.
    const auto lines =
        Log::OnMessage.Subscribe([&, mutex = std::make_shared<std::mutex>()](auto, auto line, auto &) {
            const std::lock_guard lock(*mutex);
            log += line;
        });
    TakeScreenshot("lobby-first-start");
    EXPECT_FALSE(Lobby().patchNotes.IsVisible()) << "the practice server has no patch notes";
    Click(Form().createAccount);
    // The tabs lead through the four fields: name, e-mail, password and confirmation.
    Type("Ysolde Farrow\tysolde@farrow.test\tlamp oil 77\tlamp oil 77");
    TakeScreenshot("lobby-register");
    Type("\n");
    ASSERT_EQ(NextMessage(), Text("account_created"));
    // The registration uses the account service alone. The connection to the game is opened by the
    // sign-in that follows.
    EXPECT_FALSE(NetworkClient::TcpClient);
    TakeScreenshot("lobby-account-created");
    Type("\n");

    // Switched on before the sign-in, since the next start depends on the login that is saved
    // then.
    Click(Form().remember);
    Type("\n"); // the form is complete, and its button has the focus
    ASSERT_TRUE(ReachesModeChoice());
    TakeScreenshot("lobby-mode-choice");
    Click(Lobby().modeSelection.ironmanMode);
    TakeScreenshot("lobby-mode-question");
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(ReachesGame());
    EXPECT_EQ(server->Players.Find("Ysolde Farrow")->GameMode, GameMode::Ironman);
    AdvanceTime(3);
    TakeScreenshot("lobby-in-the-game");

    // Both sides restart. The account must come back from the server's storage, and the login from
    // the device.
    QuitGame();
    server.reset();
    StartServer();
    StartGame();
    EXPECT_EQ(Form().password.Text(), Secret);
    ASSERT_EQ(Form().profiles.entries.Size(), 1);
    TakeScreenshot("lobby-next-start");
    // One tap on the profile is enough, with nothing typed and no mode to choose, because the
    // account already has one.
    Tap(Form().profiles.entries[0].button);
    ASSERT_TRUE(ReachesGame());
    EXPECT_EQ(NetworkClient::SessionLoginData->Username, "Ysolde Farrow");

    QuitGame();
    server.reset();
    // Adds the contents of the stored files to the collected log, after game and server have
    // stopped writing. Entries without readable text count as empty.
    for (const auto &file : std::filesystem::recursive_directory_iterator(PersistentData::Folder()))
        log += PersistentData::Read(file.path()).value_or("");
    // The password was filled in again after the restart, so it is stored somewhere, but it must
    // not appear as plain text in a file or in the log.
    EXPECT_EQ(log.find(Secret), log.npos);
    EXPECT_EQ(log.find(NetworkClient::SessionTicket), log.npos);
}

TEST_F(SignInStory, TheModeCanBeChosenAgainAfterAnErrorOrTimeout)
{
    std::vector<double> arrivals;
    // Answers the first choice with an error, leaves the second unanswered and confirms the third
    // by sending it back.
    server->GameServer.Replace<SelectGameModeMessage>([&](auto &session, auto &choice) {
        arrivals.push_back(Clock::Now());
        if (arrivals.size() == 1)
            server->GameServer.Send(session, ErrorMessage{.Error = ErrorType::PlayerNotFound});
        else if (arrivals.size() == 3)
            server->GameServer.Send(session, choice);
    });
    const auto choose = [&](Widget &mode) {
        mode.click();
        Popup<ConfirmationPopup>().accept.click();
        AdvanceTime(0.5);
    };
    Form().playAsGuest.click();
    ASSERT_TRUE(ReachesModeChoice());

    choose(Lobby().modeSelection.defaultMode);
    ASSERT_NE(NextMessage(), "");
    CloseMessage();
    choose(Lobby().modeSelection.defaultMode);
    ASSERT_TRUE(StepUntil([&] { return arrivals.size() == 2; }));
    // The gap shows that the client accepts a new choice soon after the error, without first
    // sitting out its time limit for an answer.
    EXPECT_LT(arrivals[1] - arrivals[0], 4) << "an error must end the wait";
    EXPECT_TRUE(Lobby().modeSelection.IsActive());
    EXPECT_FALSE(Popup<LoadingPopup>().IsOpen());

    choose(Lobby().modeSelection.ironmanMode);
    AdvanceTime(5);
    ASSERT_TRUE(ReachesGame());
    // The first two choices were for the default mode, so Ironman proves that the third one
    // counted.
    EXPECT_EQ(NetworkClient::SessionLoginData->GameMode, GameMode::Ironman);
}

TEST_F(SignInStory, AGuestReturnsToTheSameAccount)
{
    int choices = 0;
    // Does the work of the usual handler, but also counts the messages, so that a second choice
    // sent by the client would be noticed.
    server->GameServer.Replace<SelectGameModeMessage>([&](auto &session, auto &choice) {
        ++choices;
        session.Player->GameMode = choice.GameMode;
        server->GameServer.Send(session, choice);
    });
    Tap(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    const auto name = NetworkClient::OurUsername;
    EXPECT_TRUE(name.starts_with("Guest"));
    Type("\x1b"); // back to the sign-in form
    ASSERT_TRUE(Form().IsActive());
    EXPECT_FALSE(NetworkClient::IsConnected());
    Tap(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    // The guest's id is kept on the device, so the second sign-in leads to the same account and
    // the same generated name.
    EXPECT_EQ(NetworkClient::OurUsername, name);
    Type("\n");
    Popup<ConfirmationPopup>().accept.click();
    // Selects another game mode before the server has confirmed the first one. The client must ignore that.
    Lobby().modeSelection.OnGameModeSelected(GameMode::Ironman);
    ASSERT_TRUE(ReachesGame());
    // The selection of Ironman must not even have been sent. Checking the mode alone would not
    // reveal a message that the server had ignored.
    EXPECT_EQ(choices, 1);
    EXPECT_EQ(NetworkClient::SessionLoginData->GameMode, GameMode::Default);
    AdvanceTime(3);
    TakeScreenshot("lobby-guest-in-the-game");

    // The guest registers, and the device saves the sign-in. The next guest on this device gets a new
    // account.
    RememberedLogin::SetEnabled(true);
    GuestModeManager::Instance().AddCredentials(EmailOf("guest"), Secret);
    ASSERT_EQ(NextMessage(), Text("registration_finished"));
    QuitGame();
    // The old session must have ended on the server first, or the later sign-in to this account
    // could meet a session that is still open.
    ASSERT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
    StartGame();
    Form().playAsGuest.click();
    ASSERT_TRUE(ReachesModeChoice());
    EXPECT_NE(NetworkClient::OurUsername, name);
    NetworkClient::Disconnect({}, true, true);
    ASSERT_TRUE(Form().IsActive());
    // Nothing is typed here. The form must still offer the login saved at the registration, and
    // not that of the new guest.
    Form().signIn.click();
    ASSERT_TRUE(ReachesGame());
    EXPECT_EQ(NetworkClient::OurUsername, name);
}

TEST_F(SignInStory, AFullDiskDoesNotChangeAGuestsId)
{
    constexpr auto Key = AuthenticationLogic::GUEST_CUSTOM_ID_PLAYERPREF;
    const auto file = PersistentData::Folder() / "preferences.ini";
    std::filesystem::remove(file);
    // Puts a folder with contents in the place of the file, so that writing the preferences fails.
    create_directories(file / "in the way");
    // The value cannot reach the disk, but it can still be read from memory, as the check below
    // confirms.
    Preferences::SetString(Key, "earlier");
    Tap(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice()) << "an id is already saved, so no question is needed";
    EXPECT_EQ(Preferences::GetString(Key), "earlier");
    Type("\x1b");

    Preferences::DeleteKey(Key);
    Tap(Form().playAsGuest);
    // Now a new id would have to be saved, which is impossible, so the client asks before it
    // creates an account that might be lost. Declining must leave no id behind.
    ASSERT_TRUE(StepUntil([&] { return Popup<ConfirmationPopup>().IsOpen(); }));
    Popup<ConfirmationPopup>().decline.click();
    EXPECT_TRUE(Form().IsActive());
    EXPECT_FALSE(Preferences::HasKey(Key));
    // Clears the way for the pending write, which the pause below waits for.
    remove_all(file);
    AdvanceTime(11); // until the preferences can be written again
}

TEST_F(SignInStory, DoesNotReplaceTheLoginSavedByAnotherWindow)
{
    AddAccount("ada");
    // Writes the file directly, as another window would, without telling the preferences of this
    // one.
    PersistentData::Write("preferences.ini", "[General]\nrememberLoginInfo=1\ncachedEmail=bert\n");
    // The second round shows that the first one has not quietly taken over or changed the saved
    // login.
    for (int i = 0; i < 2; ++i) {
        BeginSignIn("ada");
        ASSERT_TRUE(ReachesGame());
        EXPECT_EQ(Preferences::GetString("cachedEmail"), "bert");
        NetworkClient::Disconnect({}, true, true);
        // After a disconnect the form ignores input for about two seconds.
        AdvanceTime(2.1);
        EXPECT_EQ(Form().email.Text(), "") << "the next click would sign in to the other account";
        EXPECT_FALSE(Form().remember.IsOn()) << "the next sign-in would replace the saved login";
    }
}

TEST_F(SignInStory, DoesNotOfferALoginThatAnotherWindowUses)
{
    const auto signInElsewhere = [] {
        PersistentData::Write("preferences.ini", "[General]\nrememberLoginInfo=1\ncachedEmail=bert\n");
    };
    AddAccount("ada");
    Click(Form().remember);
    BeginSignIn("ada");
    ASSERT_TRUE(ReachesGame());
    // The other window saves its login while ada is playing. After the disconnect this window must
    // still offer ada, the login it used itself.
    signInElsewhere();
    NetworkClient::Disconnect({}, true, true);
    AdvanceTime(2.1);
    EXPECT_EQ(Form().email.Text(), EmailOf("ada"));
    EXPECT_EQ(Form().password.Text(), Secret);

    FileLock other("open-windows.lock");
    // Holds the lock as a second open window does. As long as it is held, a fresh start offers no
    // login, because the saved one belongs to the other window.
    other.Share();
    StartGame();
    EXPECT_EQ(Form().email.Text(), "");
    EXPECT_FALSE(Form().remember.IsOn()) << "the next sign-in would replace the saved login";
    other.Release();
    StartGame();
    EXPECT_EQ(Form().email.Text(), "bert") << "the other window is closed";
}

TEST_F(SignInStory, SavesNoLoginUnlessThePlayerWantsIt)
{
    // Prepares an older login and a profile. A sign-in with the option switched off must erase the
    // first but keep the second.
    RememberedLogin::Store(EmailOf("old"), Secret);
    SavedProfiles::Save({.Username = "old", .Email = EmailOf("old")});
    AddAccount("ada");
    BeginSignIn("ada");
    ASSERT_TRUE(ReachesGame());
    // The joined text is empty only if both parts are.
    EXPECT_EQ(RememberedLogin::Email() + RememberedLogin::Password(), "");

    NetworkClient::Disconnect({}, true, true);
    // The waits of 1.8 and 0.4 seconds lie on both sides of the two seconds during which the form
    // is locked. The profiles are locked as well, since a click on one would sign in.
    AdvanceTime(1.8);
    ASSERT_EQ(Form().profiles.entries.Size(), 1);
    auto &profile = Form().profiles.entries[0].button;
    EXPECT_FALSE(Form().signIn.IsInteractable() || profile.IsInteractable());
    AdvanceTime(0.4);
    EXPECT_TRUE(Form().signIn.IsInteractable());

    profile.click(); // an entry whose password cannot be decrypted
    EXPECT_EQ(Message(), Text("enter_password"));
    EXPECT_EQ(Form().email.Text(), EmailOf("old"));
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(SignInStory, RegistrationShowsTheFirstError)
{
    AddAccount("ada");
    Form().createAccount.click();
    auto &form = Lobby().registration;
    // From row to row one mistake is corrected and the next appears, which fixes the order of the
    // checks. The five umlauts take ten bytes in UTF-8 and still count as too short, so the length
    // is measured in characters. Sixsix shows that the confirmation is case-sensitive.
    const struct {
        const char *username, *email, *password, *confirmation, *textKey;
        TextField &focus;
    } cases[]{
        {"", "", "", "", "enter_username", form.username},
        {"bo", "bo@x.co", "", "", "enter_valid_email", form.email},
        {"bo", "bo@xy.co", "", "", "enter_password", form.password},
        {"bo", "bo@xy.co", "äöüäö", "", "password_too_short", form.password},
        {"bo", "bo@xy.co", "sixsix", "", "confirm_password", form.confirmation},
        {"bo", "bo@xy.co", "sixsix", "Sixsix", "password_mismatch", form.confirmation},
        {"Shit bo", "bo@xy.co", "sixsix", "sixsix", "username_failed_bwf_check", form.username},
    };
    for (const auto &mistake : cases) {
        form.username.Change(mistake.username);
        form.email.Change(mistake.email);
        form.password.Change(mistake.password);
        form.confirmation.Change(mistake.confirmation);
        Click(form.create);
        // The 6 is the minimum length that the text about a short password mentions.
        EXPECT_EQ(Message(), LocalizationManager::GetLocalizedValue(mistake.textKey, "6"));
        CloseMessage();
        EXPECT_TRUE(mistake.focus.IsFocused()) << mistake.textKey;
    }
    // The last row has left the focus on the name, so four tabs pass through the four fields and
    // return to it.
    Type("\t\t\t\t");
    EXPECT_TRUE(form.username.IsFocused());

    // The other fields still hold the valid values of the last row, so the name is the one thing
    // wrong. Upper case and surrounding spaces do not make a name a different one.
    for (const auto *taken : {"Ada", "runa", " Runa "}) { // names of a player and of a bot
        form.username.Change(taken);
        form.create.click();
        EXPECT_TRUE(NextMessage().ends_with(Text("that_name_is_taken"))) << taken;
        CloseMessage();
    }
    Type("\x1b");
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(SignInStory, RequestsANewPassword)
{
    AddAccount("ada");
    Click(Form().forgotPassword);
    TakeScreenshot("lobby-forgot-password");
    for (const auto &[keys, textKey] : {std::pair{"\n", "enter_valid_email"},
                                        {"ada@farrow\n", "failed_account_reset"},
                                        {".test\n", "successful_account_reset"}}) {
        EXPECT_TRUE(Lobby().recovery.IsActive());
        Type(keys);
        EXPECT_EQ(NextMessage(), Text(textKey));
        CloseMessage();
    }
    EXPECT_TRUE(Form().IsActive());
}

TEST_F(SignInStory, TheNameMenuCreatesAGuest)
{
    Lobby().OpenLobbyMenuByType(LobbyView::NameRegistration);
    auto &menu = Lobby().nameRegistration;
    // Affects the third name only. The first two are refused before a request is made.
    server->WebApi.ForcedStatuses["/Account/v1/sign-in/device"] = 500;
    for (const auto &[name, message] : {std::pair{"", Text("enter_username")},
                                        {"shit", Text("username_failed_bwf_check")},
                                        {"Bo", Text("account_service_bad_answer")}}) {
        menu.username.Change(name);
        Click(menu.proceed);
        EXPECT_TRUE(NextMessage().ends_with(message));
        CloseMessage();
    }
    server->WebApi.ForcedStatuses.clear();
    // The field still contains Bo, so the same input succeeds once the service answers normally.
    menu.proceed.click();
    ASSERT_TRUE(StepUntil([&] { return menu.LoginResult.has_value(); }));
    EXPECT_EQ(server->Players.Find(menu.LoginResult->Account.Username)->CustomId, menu.GuestId);
}

TEST_F(SignInStory, ReportsTheTenthAccountOfADayOnce)
{
    int reports = 0;
    server->GameServer.Replace<SuspiciousUserMessage>([&](auto &, auto &) { ++reports; });
    Play(AddPlayer("ada"));
    // Removes what the sign-in of ada has recorded, so that the count starts at zero.
    Preferences::DeleteAll();
    const auto reportsAfter = [&](std::string_view initials) {
        // Each letter stands for one account name, so a string is a series of sign-ins.
        for (const char initial : initials)
            LoginTracker::OnUserLogin({initial});
        // Messages arrive in order: once the server has received this one, it has received all reports.
        bool arrived = false;
        // Replaced in each call, because the handler writes to the variable of that call.
        server->GameServer.Replace<SelectGameModeMessage>([&](auto &, auto &) { arrived = true; });
        NetworkClient::SendData(SelectGameModeMessage());
        EXPECT_TRUE(StepUntil([&] { return arrived; }));
        return reports;
    };
    // Twelve sign-ins but just nine different accounts, as a, b and c repeat. The tenth account,
    // j, triggers the report, and k does not trigger another.
    EXPECT_EQ(reportsAfter("abcdefghiabc"), 0);
    EXPECT_EQ(reportsAfter("j"), 1);
    EXPECT_EQ(reportsAfter("k"), 1);
    // 25 hours lead to another day at any time of day, so the count begins again: nine accounts
    // add nothing, and the tenth brings the second report.
    GameTime::Set(GameTime::Now() + std::chrono::hours(25));
    EXPECT_EQ(reportsAfter("abcdefghi"), 1);
    EXPECT_EQ(reportsAfter("j"), 2);
}

TEST_F(SignInStory, FitsFourProfilesAndLongTextsOnAPhone)
{
    // The third name checks how markup in a name is displayed, and the fourth how a very long one
    // fits.
    for (const char *name :
         {"Ysolde Farrow", "Brannoc Teel", "<b>Bo</b>", "Maren of the Far Northern Skerries"}) {
        SavedProfiles::Save({name, "", EmailOf("someone"), GameTime::Now().ToLocal().Ticks()});
        // Lets the clock move on, so that the profiles get different times.
        AdvanceTime(1);
    }
    const auto lookAtAll = [&](const QString &prefix) {
        for (auto *menu : Lobby().Menus) {
            Lobby().OpenLobbyMenuByType(menu->Kind);
            TakeScreenshot(prefix + menu->metaObject()->className());
            // These buttons stay visible beside the menus, so no panel may cover them, whatever
            // the language or window size.
            for (const auto *button :
                 std::vector<const Widget *>{&Lobby().patchNotes, &Lobby().settings, &Lobby().debugTools})
                EXPECT_FALSE(menu->panel.Bounds().intersects(button->Bounds()))
                    << menu->metaObject()->className();
        }
    };
    Lobby().DeactivateMenus();
    UseLongTexts();
    lookAtAll("lobby-long-");
    UseEnglish();
    UsePhone();
    lookAtAll("lobby-phone-");
    Window().resize(1600, 900);
    lookAtAll("lobby-short-phone-");
    Lobby().OpenLobbyMenuByType(LobbyView::MainMenu);
    // Keeps the sign-in pending long enough for the screenshot. Its result does not matter, and no
    // account ada exists in this test.
    server->WebApi.Delay = 5;
    BeginSignIn("ada");
    TakeScreenshot("lobby-phone-signing-in");
}

/// The server announces the update right after the sign-in, before the game scene exists.
TEST_F(SignInStory, AnAnnouncedUpdateIsShownDuringTheChoiceOfMode)
{
    server->Console.Run("update 100");
    Click(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    // The banner belongs to the game and not to the lobby, so this reference stays usable when the
    // scene changes.
    auto &banner = game->serverUpdate.panel;
    ASSERT_TRUE(WaitUntil([&] { return banner.IsVisible(); }));
    TakeScreenshot("update-banner-in-the-lobby");
    UsePhone();
    TakeScreenshot("update-banner-in-the-lobby-phone");
    Click(Lobby().modeSelection.defaultMode);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(ReachesGame());
    EXPECT_TRUE(banner.IsVisible());
    NetworkClient::Disconnect({}, true, true);
    // The announcement concerned the server that the player has just left.
    EXPECT_FALSE(banner.IsVisible());
}

TEST_F(SignInStory, AnAnnouncedUpdateIsHiddenAfterAChangeOfServers)
{
    server->Console.Run("update 100");
    Click(Form().playAsGuest);
    ASSERT_TRUE(ReachesModeChoice());
    ASSERT_TRUE(WaitUntil([&] { return game->serverUpdate.panel.IsVisible(); }));
    // Raises the event alone, with the connection still open. The banner must react to the change
    // itself and not just to a disconnect.
    GameManager::OnChangeDeployment();
    EXPECT_FALSE(game->serverUpdate.panel.IsVisible());
}

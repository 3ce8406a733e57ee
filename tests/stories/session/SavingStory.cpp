/*
 * Makes saving fail by putting an obstacle where a file or folder belongs, and checks that the
 * players are told about it, both for the server's world and for a guest's account. Deleting the
 * obstacle must let saving work again without a restart.
 */
#include "engine/PersistentData.h"
#include "tests/stories/lobby/LobbyStory.h"

/// Checks how the game behaves when the disk is full.
class SavingStory : public LobbyStory
{
protected:
    /// Replaces a file by a folder, or a folder by a file, so that it cannot be written.
    static void Block(const std::string &name)
    {
        PersistentData::Delete(name);
        // The file preferences.ini becomes a folder with a file in it, while the folder "Practice
        // server" becomes an empty file.
        PersistentData::Write(name + (name.ends_with(".ini") ? "/in the way" : ""), "");
    }
};

TEST_F(SavingStory, AllPlayersAreNotifiedWhenTheServerCannotSave)
{
    auto &ada = AddPlayer("Ada");
    Play(ada);
    Block("Practice server");
    AdvanceTime(3);
    server->Console.Run("give Ada gold 5");
    ASSERT_EQ(NextMessage(), Text("world_not_saved"));
    TakeScreenshot("session-world-not-saved");
    CloseMessage();
    PersistentData::Delete("Practice server");
    ASSERT_EQ(NextMessage(), Text("world_saved_again"));
    TakeScreenshot("session-world-saved-again");
    CloseMessage();
}

TEST_F(SavingStory, AGuestConfirmsWhenTheAccountCannotBeSaved)
{
    Block("preferences.ini");
    Tap(Form().playAsGuest);
    auto &dialog = Popup<ConfirmationPopup>();
    ASSERT_TRUE(StepUntil([&] { return dialog.IsOpen(); }));
    // The client must not connect before the guest has agreed to play with an account that is not
    // stored.
    EXPECT_FALSE(NetworkClient::IsConnected());
    TakeScreenshot("lobby-guest-not-stored");
    dialog.decline.click();
    EXPECT_TRUE(Form().IsActive());

    Tap(Form().playAsGuest);
    ASSERT_TRUE(StepUntil([&] { return dialog.IsOpen(); }));
    dialog.accept.click();
    EXPECT_TRUE(ReachesModeChoice());

    PersistentData::Delete("preferences.ini");
    Clock::Step(10);
    EXPECT_NE(PersistentData::Read("preferences.ini").value_or("").find("anonymousLoginId"),
              std::string::npos)
        << "the file can be written again";
}

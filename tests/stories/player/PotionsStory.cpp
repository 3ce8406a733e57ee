#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "screens/player/PotionButton.h"
#include "screens/player/PotionInfoPopup.h"
#include "screens/skilling/SkillingContentPage.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/SoftPopupManager.h"

using namespace std::chrono_literals;
using namespace SampleItems;

namespace
{
PlayerData &Client()
{
    return PlayerData::Instance();
}

const SyncCheck enchantments("enchantments", [](const Player &serverPlayer, PracticeServer &) {
    EXPECT_EQ(Client().GetEnchantments(), serverPlayer.GetEnchantments());
});

const SyncCheck potions("potions", [](const Player &serverPlayer, PracticeServer &) {
    for (const auto &[type, end] : Client().Potions.PotionEffects) {
        ASSERT_EQ(Client().PotionEffectIsActive(type), serverPlayer.PotionEffectIsActive(type))
            << EnumName(type);
        if (serverPlayer.PotionEffectIsActive(type))
            EXPECT_EQ(end, serverPlayer.PotionEnds.At(type)) << EnumName(type);
    }
});

const SyncCheck switches("switches", [](const Player &serverPlayer, PracticeServer &) {
    for (const auto &member : MembersOf<PlayerToggleableSetting>().All()) {
        const auto setting = PlayerToggleableSetting(member.value);
        const auto *value = serverPlayer.Settings.Find(setting);
        EXPECT_EQ(Client().ToggleableSettings.GetSettingValue(setting), value && *value) << member.name;
    }
});

/// Ann mines copper ore, wearing a ring with a mining enchantment.
class PotionsStory : public Story
{
protected:
    void SetUp() override
    {
        Story::SetUp();
        auto &ann = AddPlayer("Ann");
        ann.Equipment.PutOn(ItemDatabase::GetItem(EnchantedRing));
        ann.Enchantments.AddEnchantment(EnchantedRing, Skill::Mining);
        ann.AddItem(MemoryDraught, 10);
        Play(ann);
        Open(Content::Mining);
        Click(Tile().button);
        Synchronize();
    }

    static UITask &Tile() { return *ActivePage<SkillingContentPage>().FindTile(0); }
    static float Milliseconds()
    {
        return TaskManager::Instance().ActiveTask.value().CurrentTaskTimeWithModifiers;
    }

    void Drink(int amount)
    {
        NetworkClient::SendData(ActivateItemMessage{.ItemId = MemoryDraught, .Amount = amount});
        Synchronize();
    }
    /// Lets the task run. Synchronizes every five seconds, because the server disconnects clients that are
    /// silent for long.
    void RunTask(int seconds)
    {
        for (; seconds > 0; seconds -= 5) {
            Clock::Step(std::min(seconds, 5));
            Synchronize();
        }
    }
};
} // namespace

TEST_F(PotionsStory, AMemoryDraughtStrengthensTheRingForTenMinutes)
{
    EXPECT_EQ(Milliseconds(), 3900);
    Drink(1);
    EXPECT_EQ(Client().GetItemAmount(MemoryDraught), 9);
    EXPECT_EQ(Milliseconds(), 3872);

    RunTask(599);
    auto &toasts = SoftPopupManager::Instance()->activeMessages;
    EXPECT_EQ(toasts.Size(), 0u);
    EXPECT_EQ(Milliseconds(), 3872);
    EXPECT_EQ(Tile().info.Text(), "11 XP / 3.9 s");
    EXPECT_EQ(Client().GetItemAmount(Ore), 154) << "153 at the old pace";

    Clock::Step(1.001);
    EXPECT_EQ(Milliseconds(), 3900);
    TakeScreenshot("potion-worn-off");
    EXPECT_TRUE(Sees("Draught of memory has worn off."));
}

TEST_F(PotionsStory, AHeaderButtonShowsTheRemainingTime)
{
    auto &frame = *static_cast<GameFrame *>(NavigationManager::Instance().ParentViewModel());
    const auto &button = dynamic_cast<PotionButton &>(frame.header[1]).button;
    EXPECT_FALSE(button.IsVisible());
    Drink(1);
    Click(button);
    auto &popup = Popup<PotionInfoPopup>();
    TakeScreenshot("potion-popup");
    ASSERT_EQ(popup.entries.Size(), 1u);
    EXPECT_EQ(popup.entries[0].text.Text().substr(0, 28), "Draught of memory: <b>00:09:");

    RunTask(600);
    EXPECT_EQ(popup.entries.Size(), 0u);
    EXPECT_TRUE(popup.nothingActive.IsVisible());
    EXPECT_FALSE(button.IsVisible());
}

TEST_F(PotionsStory, SettingPotionAndEnchantmentApplyOfflineAndAfterARestart)
{
    auto &settings = Client().ToggleableSettings;
    settings.SetSetting(PlayerToggleableSetting::AutoEat, true);
    settings.SetSetting(PlayerToggleableSetting::AutoLoot, true);
    settings.SetSetting(PlayerToggleableSetting::AutoEat, false);
    Drink(7);
    const auto end = Client().Potions.PotionEffects.At(PotionType::AncientKnowledge);

    QuitGame();
    server.reset();
    StartServer();
    StartGame();
    const auto &ann = *server->Players.Find("Ann");
    GameTime::Set(ann.LastSeen + 1h);
    Play(ann);

    EXPECT_TRUE(Client().ToggleableSettings.GetSettingValue(PlayerToggleableSetting::AutoLoot));
    EXPECT_FALSE(Client().ToggleableSettings.GetSettingValue(PlayerToggleableSetting::AutoEat));
    EXPECT_EQ(Client().Potions.PotionEffects.At(PotionType::AncientKnowledge), end);
    EXPECT_EQ(Milliseconds(), 3872);
    EXPECT_EQ(Client().GetItemAmount(Ore), 929) << "one hour at 3,872 ms per cycle";
}

TEST_F(PotionsStory, InvalidSettingsOrEnchantmentsEndTheSignIn)
{
    for (const auto &[name, member] : {std::pair("Bo", &LoginDataMessage::SerializedPlayerToggleableSettings),
                                       {"Cy", &LoginDataMessage::SerializedItemEnchantments}}) {
        StartGame();
        const auto subscription = server->SignIn.OnSigningIn.Subscribe(
            [text = member](Player &, LoginDataMessage &snapshot) { snapshot.*text = "{"; });
        const auto &player = AddPlayer(name);
        NetworkClient::CanConnect = true;
        NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(player)});

        ASSERT_TRUE(StepUntil([&] { return !Message().empty() && !Scenes::IsChanging(); }));
        EXPECT_EQ(Message(), Text("login_initialization_error"));
        EXPECT_FALSE(PlayerData::Exists());
    }
}

/*
 * Checks the player's switchable options, the chat channel settings and the list of blocked
 * players. `SignInWith` passes saved options in with the login data. The tests then change options
 * directly or through purchased upgrades and read `game->sent` to see what the server was told.
 */
#include "messages/ItemMessages.h"
#include "tests/state/PlayerTest.h"

using enum PlayerToggleableSetting;

namespace
{
class PlayerToggleableSettingsTest : public PlayerTest
{
protected:
    // The returned reference points into `game`. Another sign-in destroys that object, so the
    // reference must not be used afterwards.
    PlayerToggleableSettings &SignInWith(std::string json)
    {
        auto snapshot = Snapshot(sample);
        snapshot.SerializedPlayerToggleableSettings = std::move(json);
        snapshot.AutoEatPercentage = 35;
        return SignIn(snapshot).ToggleableSettings;
    }
};
} // namespace

TEST_F(PlayerToggleableSettingsTest, NotifiesTheServerOnlyOfChanges)
{
    auto &settings = SignInWith(R"({"AutoEat":true})");
    EXPECT_EQ(settings.AutoEatPercentage, 35);
    // AutoEat is already on and AutoLoot is already off, so neither call is a change and nothing
    // is sent.
    settings.SetSetting(AutoEat, true);
    settings.SetSetting(AutoLoot, false);
    EXPECT_TRUE(game->sent.IsEmpty());

    settings.SetSetting(AutoEat, false);
    settings.SetSetting(PickyEater, true);
    // Turning AutoEat off is sent as the message number alone, without the setting or its value.
    // The second message is therefore the one that is checked field by field.
    EXPECT_EQ(game->sent.TakeText(), R"({"MsgType":102})");
    const auto message = game->sent.Take<SetPlayerSettingMessage>();
    EXPECT_TRUE(message.Setting == PickyEater && message.Value);
    EXPECT_FALSE(settings.GetSettingValue(AutoEat));
    EXPECT_TRUE(settings.GetSettingValue(PickyEater));
}

TEST_F(PlayerToggleableSettingsTest, ResetsAtASecondSetupAndSendsAPurchasedOptionOnce)
{
    auto &settings = SignInWith("");
    settings.SetSetting(AutoLoot, true);
    settings.SetChannelSettingNoNotify(int(ChannelId::trade), false, false);
    // The second setup must return the options to the login data. AutoLoot has to be off again,
    // because turning on an option that is already on sends nothing.
    ASSERT_TRUE(game->player.SetupGameData());
    // Removes the message that the first AutoLoot change sent, so that only the purchases count
    // below.
    game->sent.Clear();
    EXPECT_FALSE(settings.ChannelIsDisabled(ChannelId::trade));

    // Housing has no option to turn on, and looting is unlocked twice. Exactly two messages must
    // result, in the order of the purchases.
    for (const auto upgrade : {UpgradeType::upgrade_housing, UpgradeType::upgrade_automatic_looting,
                               UpgradeType::upgrade_automatic_looting, UpgradeType::upgrade_automatic_eating})
        game->upgrades.HandleNewUnlock(upgrade, 1);
    for (const auto setting : {AutoLoot, AutoEat}) {
        EXPECT_EQ(game->sent.Take<SetPlayerSettingMessage>().Setting, setting);
        EXPECT_TRUE(settings.GetSettingValue(setting));
    }
    EXPECT_TRUE(game->sent.IsEmpty());
}

TEST_F(PlayerToggleableSettingsTest, AutoEatAndPickyEaterExcludeEachOther)
{
    const std::string both = R"({"AutoEat":true,"PickyEater":true})";
    // The saved data turns on both options, but only PickyEater has been purchased here, and it
    // wins.
    sample.Upgrades = {{UpgradeType::upgrade_picky_eater, 0}};
    const auto &picky = SignInWith(both);
    EXPECT_FALSE(picky.GetSettingValue(AutoEat));
    EXPECT_TRUE(picky.GetSettingValue(PickyEater));
    game->upgrades.HandleNewUnlock(UpgradeType::upgrade_automatic_eating, 1);
    EXPECT_TRUE(picky.GetSettingValue(AutoEat)) << "the purchase turns the new option on";
    EXPECT_FALSE(picky.GetSettingValue(PickyEater));
    // PickyEater is turned off before AutoEat is reported, so this is the first message in the
    // queue.
    const auto off = game->sent.Take<SetPlayerSettingMessage>();
    EXPECT_TRUE(off.Setting == PickyEater && !off.Value) << "the server was notified";

    // Without the upgrade, the saved PickyEater value is ignored and AutoEat stays on.
    sample.Upgrades.Clear();
    const auto &simple = SignInWith(both);
    EXPECT_TRUE(simple.GetSettingValue(AutoEat)) << "PickyEater is not unlocked";
    EXPECT_FALSE(simple.GetSettingValue(PickyEater));
}

TEST_F(PlayerToggleableSettingsTest, LoadsChannelsAndBlockedPlayersFromTheChatServer)
{
    auto &settings = SignInWith("");
    EXPECT_TRUE(settings.GetChatboxChannelConfiguration(int(ChannelId::clan_public))->Enabled);
    EXPECT_EQ(settings.GetChatboxChannelConfiguration(int(ChannelId::none)), nullptr);
    // A channel without a configuration counts as enabled.
    EXPECT_FALSE(settings.ChannelIsDisabled(ChannelId(40)));

    // The two flags stand for the channel and its notifications: general stays on without
    // notifications, and channel 40 is turned off.
    settings.DeserializeChannelSettings({{int(ChannelId::general), true, false}, {40, false, true}}, {"Bo"});
    // An empty channel list leaves the earlier channel settings alone, while the blocked players
    // are replaced as a whole.
    settings.DeserializeChannelSettings({}, {"Cy"});
    EXPECT_FALSE(settings.ChannelIsDisabled(ChannelId::general));
    EXPECT_TRUE(settings.ChannelNotificationsAreDisabled(ChannelId::general));
    EXPECT_FALSE(settings.ChannelNotificationsAreDisabled(ChannelId::help));
    EXPECT_TRUE(settings.ChannelIsDisabled(ChannelId(40)));
    EXPECT_EQ(settings.BlockedPlayers, std::vector<std::string>{"Cy"});
}

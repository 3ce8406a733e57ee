/*
 * Checks the routing from numbered network messages to handlers and events. The fixture registers
 * the real handlers; tests then pass a type and JSON fields to Receive and look at raised events,
 * log lines and popups. GetRaisedArguments writes the arguments of an event as text, so that many
 * events with different signatures fit into one table. The other tests cover messages that have no
 * handler, cannot be read or make a subscriber throw, and how stored login data and the loading
 * popup fare then.
 */
#include <sstream>

#include "base/Enum.h"
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "state/RegisterMessageHandlers.h"
#include "tests/session/SessionHandlersTest.h"
#include "ui/popups/HardPopup.h"

namespace
{
// Parts of log lines that the tests count, so they have to match the wording of the logger.
constexpr auto Unrouted = "couldn't be tied to an object";
constexpr auto Unreadable = "Error while parsing received network message: ";

// Strings must be tested first, because they have a `size()` as well and would otherwise be
// printed as lists. Other values become whole numbers: `true` gives 1 and an enum its underlying
// value.
template<class T>
std::string ToText(const T &value)
{
    if constexpr (std::is_convertible_v<T, std::string>)
        return value;
    else if constexpr (requires { value.size(); })
        return "list of " + std::to_string(value.size());
    else
        return std::to_string(std::int64_t(value));
}

class MessageHandlersTest : public SessionHandlersTest
{
protected:
    MessageHandlersTest() { RegisterMessageHandlers(); }

    /// Handles a message of this type and returns the arguments of the event that it raises, such as
    /// `(Ada;)`.
    template<class... Args>
    static std::string GetRaisedArguments(Event<Args...> &event, int type, const std::string &jsonFields = "")
    {
        std::string raised;
        // Appends one bracketed group per raise, each argument followed by a semicolon: 1, 2 and 3
        // give `(1;2;3;)`. An event without arguments gives `()`, one that is not raised an empty
        // string, and one raised twice two groups.
        const auto subscription = event.Subscribe(
            [&](Args... args) { raised += (std::string("(") + ... + (ToText(args) + ';')) + ')'; });
        Receive(type, jsonFields);
        return raised;
    }
};
using Events = NetworkClient;
} // namespace

TEST_F(MessageHandlersTest, HasAHandlerForEachTypeThatOnlyRaisesAnEvent)
{
    std::istringstream types(
        "77 82 191 276 318 319 320 321 322 15 16 17 18 24 30 31 73 74 75 130 131 133 134 138 173 224 227 229 "
        "254 "
        "32 34 36 38 42 43 44 45 48 49 51 53 55 58 60 63 64 65 66 72 124 132 178 189 212 213 214 215 216 266 "
        "323 225 226 268 269 324 327 330 331 332 335 337 339 340 144 145 "
        "146 147 149 150 152 153 155 156 158 159 160 161 162 163 164 165 167 168 169 170 245 270 271 "
        "135");
    // The messages have no fields, so some handlers may fail to do anything useful; what counts is
    // that a handler was found.
    for (int type; types >> type;) {
        Receive(type);
        ASSERT_EQ(log.Count(Unrouted), 0) << type;
    }
    // Type 77 is in the list above, so it already has a handler. A second one is refused instead
    // of silently replacing the first.
    EXPECT_THROW(MessageHandlers::Add(MessageType(77), [](auto &) {}), std::logic_error);
}

// Only tests events that pass single fields of a message. If an event passes the whole message, the compiler
// checks its type.
TEST_F(MessageHandlersTest, PassesTheRightMembersToEachEvent)
{
    // The messages name the player in different fields, so a wrong member would show up as a
    // missing name.
    const std::string ada = R"("Username":"Ada")", player = R"("PlayerName":"Ada")",
                      member = R"("GuildMemberName":"Ada")";
    // Pairs the raised text with the expected one; the messages are handled while the table is
    // being built. The values within a message differ, so swapped arguments are noticed. The odd
    // tick count 638501634000000001 would lose its last digit in a `double`, and the omitted list
    // of items to remove arrives as an empty list.
    const std::pair<std::string, const char *> cases[] = {
        {GetRaisedArguments(Events::OnPlayerLeftLobby, 30, ada), "(Ada;)"},
        {GetRaisedArguments(Events::OnPlayerIsReadyForCombat, 31, ada), "(Ada;)"},
        {GetRaisedArguments(Events::OnGuildMemberLoggedIn, 42, member), "(Ada;)"},
        {GetRaisedArguments(Events::OnGuildMemberLoggedOut, 43, member), "(Ada;)"},
        {GetRaisedArguments(Events::OnRemoveGuildApplication, 44, player), "(Ada;)"},
        {GetRaisedArguments(Events::OnRemoveGuildInvitation, 45, R"("GuildName":"Owls")"), "(Owls;)"},
        {GetRaisedArguments(Events::OnPlayerLeftGuild, 48, player), "(Ada;)"},
        {GetRaisedArguments(Events::OnGuildDeleted, 49), "()"},
        {GetRaisedArguments(Events::OnGuildMemberKicked, 51, player), "(Ada;)"},
        {GetRaisedArguments(Events::OnGuildMemberDemoted, 55, player), "(Ada;)"},
        {GetRaisedArguments(Events::OnPlunderTaskFailMessageReceived, 82), "()"},
        {GetRaisedArguments(Events::OnServerUpdateMessageReceived, 94,
                            R"("UpdateStartTimeUtcTicks":638501634000000001)"),
         "(638501634000000001;)"},
        {GetRaisedArguments(Events::OnServerUpdateCancelMessageReceived, 95), "()"},
        {GetRaisedArguments(Events::OnItemSpecialEffectsActivatedGroup, 131,
                            R"("PlayerId":2,"AppliedEffects":[{}])"),
         "(2;list of 1;)"},
        {GetRaisedArguments(Events::OnGuildApplicationsCleared, 132), "()"},
        {GetRaisedArguments(Events::OnPlayerAddedOrRemovedFromWhiteList, 140, ada), "(Ada;)"},
        {GetRaisedArguments(Events::RaidsOnPlayerReadyStatusChanged, 146, ada + R"(,"Ready":true)"),
         "(Ada;1;)"},
        {GetRaisedArguments(Events::OnRaidAddLootToVault, 155, R"("ItemId":1,"Amount":2,"PlayerId":3)"),
         "(1;2;3;)"},
        {GetRaisedArguments(Events::OnRaidPlayerEndedPrepActivity, 158, ada), "(Ada;)"},
        {GetRaisedArguments(Events::OnRaidAddAndRemoveItemFromVault, 161,
                            R"("ItemIdToAdd":1,"AmountToAdd":2,"PlayerId":3)"),
         "(1;2;list of 0;3;)"},
        {GetRaisedArguments(Events::OnRaidPartyDefeated, 162), "()"},
        {GetRaisedArguments(Events::OnRaidPlayerCompletedTask, 167,
                            R"("TaskType":1,"TaskId":2,"AmountToGive":3)"),
         "(1;2;3;)"},
        {GetRaisedArguments(Events::OnRaidPlayerRefinedWeapon, 168,
                            R"("PlayerUsername":"Ada","RefinedItemId":1,"GemstoneItemId":2)"),
         "(Ada;1;2;)"},
        {GetRaisedArguments(Events::OnRaidPlayerCompletedTaskWithCosts, 169,
                            R"("TaskType":1,"TaskId":2,"AmountToGive":3,"AmountToTake":4)"),
         "(1;2;3;4;)"},
        {GetRaisedArguments(Events::OnPhoneNumberSuccessfullyRegistered, 231), "()"},
        {GetRaisedArguments(Events::OnInvalidPhoneNumberRegistered, 238), "()"},
        {GetRaisedArguments(Events::OnPhoneNumberInitialRegistrationSuccess, 239), "()"},
        {GetRaisedArguments(Events::OnGuildDeletionAborted, 266), "()"},
        {GetRaisedArguments(Events::OnPetUpgradeConfirmationReceived, 322), "()"},
    };
    for (size_t i = 0; i < std::size(cases); ++i)
        EXPECT_EQ(cases[i].first, cases[i].second) << "case " << i;
}

TEST_F(MessageHandlersTest, WarnsOfTypesWithoutAHandlerAndStillRaisesTheEvent)
{
    std::vector<int> raisedTypes;
    const auto subscription = Events::OnNetworkMessageReceived.Subscribe(
        [&](auto type, auto &) { raisedTypes.push_back(int(type)); });
    // The first five have no handler. Types 3 and 103 have none to warn about either, as the total
    // of five warnings at the end shows, yet the general event is raised for all seven in order.
    const std::vector types{0, 2, 83, 274, 400, 3, 103};
    for (const int type : types)
        Receive(type);
    EXPECT_EQ(raisedTypes, types);
    // Types 83 and 400 have no name in the enum and are logged as numbers.
    for (const std::string name :
         {"None", "SessionTicketMessage", "83", "DebugClearAllUpgradesMessage", "400"})
        EXPECT_EQ(log.Count("Received message '" + name + "' " + Unrouted), 1) << name;
    EXPECT_EQ(log.Count(Unrouted), 5);
}

TEST_F(MessageHandlersTest, DropsInvalidMessagesAndThoseWhoseSubscriberThrows)
{
    std::vector<int> damages;
    // Subscribed first, so when it throws at 13 the second subscriber does not get that hit.
    const auto first = Events::OnPlayerHitsEnemy.Subscribe([](auto &hit) {
        if (hit.Damage == 13)
            throw std::runtime_error("unlucky");
    });
    const auto second =
        Events::OnPlayerHitsEnemy.Subscribe([&](auto &hit) { damages.push_back(hit.Damage); });
    // 256 is out of range and "7" is a string, so neither reaches a subscriber; 13 fails in the
    // first one. These are the three logged errors. 7.0 is accepted, since it is a whole number.
    for (const std::string damage : {"256", "\"7\"", "13", "7.0"})
        Receive(16, "\"Damage\":" + damage);
    EXPECT_EQ(damages, std::vector{7});
    EXPECT_EQ(log.Count(Unreadable), 3);
}

TEST_F(MessageHandlersTest, InvalidResponseClosesTheLoadingPopup)
{
    std::vector<int> eaten;
    MessageHandlers::AddResponseHandler<EatMessage>(
        [&](const auto &answer) { eaten.push_back(answer.ItemId); });
    // The first answer cannot be read and never reaches the handler, but the popup must close all
    // the same, or the player would be stuck behind it.
    for (const std::string item : {"\"soup\"", "7"}) {
        Popups::ShowLoading();
        Receive(21, "\"ItemId\":" + item);
        EXPECT_FALSE(IsOpen(HardPopup::LoadingPopup)) << item;
    }
    EXPECT_EQ(eaten, std::vector{7});
}

TEST_F(MessageHandlersTest, KeepsTheLastValidLoginData)
{
    // There is no login data yet that could take the game mode, so the message fails and its event
    // is not raised.
    EXPECT_EQ(GetRaisedArguments(Events::OnGameModeSelectionMessageReceived, 181, R"("GameMode":2)"), "");
    EXPECT_EQ(log.Count(Unreadable), 1);

    int snapshots = 0;
    const auto subscription = Events::OnLoginDataReceived.Subscribe([&](auto &) { ++snapshots; });
    Receive(1, R"("Username":"Ada","Gold":5.0)");
    // Fails at the gold after a valid name. The name must not be taken over on its own: Ada stays
    // and no second event is raised.
    Receive(1, R"("Username":"Bo","Gold":"much")");
    EXPECT_EQ(snapshots, 1);
    EXPECT_EQ(NetworkClient::OurUsername, "Ada");
    EXPECT_EQ(log.Count("Exception while deserializing login data: Gold"), 1);

    // The same message as at the start now succeeds and also updates the stored login data.
    EXPECT_EQ(GetRaisedArguments(Events::OnGameModeSelectionMessageReceived, 181, R"("GameMode":2)"), "(2;)");
    EXPECT_EQ(NetworkClient::SessionLoginData->GameMode, GameMode::Ironman);
}

TEST_F(MessageHandlersTest, AccountResponsesCloseTheLoadingPopup)
{
    using namespace LocalizationManager;
    // An empty `message` means that the loading popup closes and no other text appears, as for
    // type 140 or for minutes that cannot be read.
    const struct {
        int type;
        std::string members, message;
    } cases[] = {
        {140, "", ""},
        {231, "", TextOf("phone_number_successfully_registered")},
        {235, "", TextOf("submitted_two_factor_authentication_code_invalid")},
        {238, "", TextOf("invalid_phone_number")},
        {239, "", TextOf("initial_phone_number_registration_success")},
        {302, R"("RemainingTimeMinutes":90)",
         GetLocalizedValue("experience_resume_on_cooldown",
                           GetLocalizedTimerWithTwoValues(std::chrono::minutes(90)))},
        {302, R"("RemainingTimeMinutes":"soon")", ""},
    };
    for (const auto &[type, members, message] : cases) {
        Popups::ShowLoading();
        Receive(type, members);
        EXPECT_FALSE(IsOpen(HardPopup::LoadingPopup)) << type;
        EXPECT_EQ(Message(), message);
        // Clears the popup so that the next case cannot pass with the text of this one.
        Popups::CloseAll();
    }
    // Far more minutes than a time type can hold; the player still has to get some message.
    Receive(302, R"("RemainingTimeMinutes":1e30)");
    EXPECT_NE(Message(), "");
}

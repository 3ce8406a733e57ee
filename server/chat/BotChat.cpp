#include "server/chat/BotChat.h"

#include <algorithm>
#include <memory>

#include "base/Random.h"
#include "base/Utf8.h"
#include "engine/GameTime.h"

namespace
{
constexpr double SecondsBetweenRemarks = 240;

struct SampleLine {
    int MinutesAgo;
    ChannelId Channel;
    std::string Sender;
    std::string Text;
    GameMode Mode = GameMode::Default;
    bool IsPremium = false;
    bool IsGilded = false;
};

const SampleLine SampleLines[] = {
    {190, ChannelId::general, "Torvald", "Good morning, Skarvelin!"},
    {171, ChannelId::general, "Brynja", "Is the fog always this thick at the harbour?", GameMode::Ironman},
    {168, ChannelId::general, "Ingerd", "Only when you want to fish.", GameMode::Default, true},
    {55, ChannelId::general, "Sigrun", "Level 40 in Mining at last.", GameMode::Default, false, true},
    {54, ChannelId::general, "Runa", "Well done, Sigrun!"},
    {240, ChannelId::help, "Runa", "Where do I find a better pickaxe?"},
    {238, ChannelId::help, "Lorenz", "Smith one, or look at the market.", GameMode::Default, true, true},
    {90, ChannelId::trade, "Sunniva", "Buying spruce planks, any amount."},
    {31, ChannelId::trade, "Ximena", "Selling 200 bronze bars.", GameMode::Default, true},
    {300, ChannelId::clan_public, "Signe", "The Lanternkeepers take whoever keeps a light burning."},
    {75, ChannelId::combatlfg, "Eskil", "One more for the shore trolls?"},
    {140, ChannelId::raidlfg, "Halvard", "We set out at dusk. Bring food."},
};

const std::vector<std::string> Replies{
    "Good to hear from you!",
    "I am on my way to the mine. Need anything?",
    "Ha! Tell me more when we meet at the harbour.",
    "Count me in.",
};

/// Replies in the help channel, by a word in the question. The last entry is the reply to all other
/// questions.
const std::pair<std::string_view, std::string> Advice[] = {
    {"gold", "Sell what you gather in the game shop, or for more on the player market."},
    {"food", "Cook what you fish and hunt. You eat it in a fight."},
    {"arrow", "A bronze bar and a spruce log make fifteen of them, under Crafting."},
    {" key", "Monsters drop the keys to the bosses' doors."},
    {"clan", "Many take new members: look under Clan."},
    {"", "Press the scroll: the quests show you around, and they pay well."},
};

struct Remark {
    ChannelId Channel;
    std::string Text;
};
const std::vector<Remark> Remarks{
    {ChannelId::general, "The herring are running today."},
    {ChannelId::general, "Who keeps leaving chests on the pier?"},
    {ChannelId::trade, "Buying copper ore, a fair price for every load."},
    {ChannelId::help, "A tip: the inventory sorts itself with one press."},
    {ChannelId::clan_public, "Our longhall has a new roof. Come and see!"},
    {ChannelId::combatlfg, "Anybody for a boss tonight?"},
    {ChannelId::general, "Has anybody seen my otter? He was here a moment ago."},
    {ChannelId::trade, "Selling seared brookfin, still warm."},
    {ChannelId::general, "Three lanterns more on our quay. It begins to look like a festival."},
    {ChannelId::help, "A tip: a pet can work beside you. Some quests bring one."},
    {ChannelId::raidlfg, "We are two for the citadel, and could use somebody who makes arrows."},
};

/// Returns a function that returns the next line at each call. It starts at a random line and repeats the
/// list, so that two bots in a row do not say the same.
template<class T>
auto MakeCycle(const std::vector<T> &lines, Random &random)
{
    return [&lines, next = std::make_shared<size_t>(random.Next(int(lines.size())))]() -> const T & {
        return lines[(*next)++ % lines.size()];
    };
}

const std::string &FindAdvice(const std::string &question)
{
    const auto text = Utf8::Lowercase(question);
    return std::ranges::find_if(Advice,
                                [&](const auto &entry) { return text.find(entry.first) != text.npos; })
        ->second;
}
} // namespace

void AddSampleLines(Conversations &conversations)
{
    for (const auto &line : SampleLines)
        conversations.AddToHistory(
            line.Channel,
            {.Message = Conversations::FormatMessage(line.Sender, line.Text,
                                                     GameTime::Now() - std::chrono::minutes(line.MinutesAgo)),
             .Sender = line.Sender,
             .Premium = line.IsPremium,
             .Gilded = line.IsGilded,
             .GameMode = int(line.Mode)});
}

void AddChatBotActions(Bots &bots, Conversations &conversations, Random &random)
{
    // Bots ignore each other's messages. Otherwise they would reply to each other forever.
    const auto isBot = [&bots](const std::optional<std::string> &name) {
        return std::ranges::any_of(bots, [&](const Bot &bot) { return bot.Player.Username == name; });
    };
    const auto getReply = MakeCycle(Replies, random);
    bots.OnMessage<ChatboxPrivateMessage>([=, &conversations](Bot &bot, const auto &whisper) {
        if (!isBot(whisper.SendingPlayer))
            conversations.Whisper(bot.Player, *whisper.SendingPlayer, getReply());
    });
    bots.OnMessage<ChatboxMessage>([=, &conversations](Bot &member, const auto &line) {
        const ChannelId channel{line.ChannelId};
        const bool isAmongFriends = channel == ChannelId::clan_private || channel == ChannelId::combatteam ||
                                    channel == ChannelId::raid;
        if (isAmongFriends && !isBot(line.Sender))
            conversations.Say(member.Player, channel, getReply());
    });
    // All bots receive the question, but only one replies.
    bots.OnMessage<ChatboxMessage>([=, &bots, &conversations](Bot &member, const auto &line) {
        if (&member == &bots[BotName::Torvald] && ChannelId(line.ChannelId) == ChannelId::help &&
            line.Message.find('?') != std::string::npos && !isBot(line.Sender))
            conversations.Say(member.Player, ChannelId::help, FindAdvice(line.Message));
    });
    bots.AddHabit("chat", SecondsBetweenRemarks, [&, getRemark = MakeCycle(Remarks, random)] {
        const auto &[channel, text] = getRemark();
        auto &speaker = bots[BotName(random.Next(0, int(MembersOf<BotName>().All().size())))];
        conversations.Say(speaker.Player, channel, text);
    });
}

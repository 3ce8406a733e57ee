#include <gtest/gtest.h>

#include <clocale>

#include "base/JsonFormat.h"

namespace
{
enum class Metal { None, Copper, Tin };

struct Stack {
    int ItemId = 0;
    std::int64_t Amount = 0;
    bool operator==(const Stack &) const = default;
};

struct Chest {
    ::Metal Metal = ::Metal::None;
    std::uint8_t Locks = 0;
    float Weight = 0;
    Decimal Gold;
    bool Open = false;
    std::string Owner;
    std::optional<std::string> Note;
    DateTime Buried;
    std::vector<Stack> Content;
    OrderedMap<::Metal, int> Fittings;
    OrderedMap<int, std::string> Notches;
    Stack Key;
    bool operator==(const Chest &) const = default;
};

struct Rule {
    int Limit = 5;
};
} // namespace

ENUM_MEMBERS(Metal, None, Copper, Tin)
MESSAGE_RECORD(Stack, ItemId, Amount)
MESSAGE_RECORD(Chest, Metal, Locks, Weight, Gold, Open, Owner, Note, Buried, Content, Fittings, Notches, Key)
STRICT_RECORD(Rule, Limit)

TEST(Record, WritesMembersInOrderWithoutDefaultValues)
{
    EXPECT_EQ(WriteRecord(Chest()), R"({"Owner":"","Content":[],"Fittings":{},"Notches":{},"Key":{}})");

    Chest chest;
    chest.Metal = Metal::Tin;
    chest.Weight = 0.1f;
    chest.Gold = 1500000;
    chest.Note = "";
    chest.Buried = DateTime(2024, 5, 1, 12, 30) + std::chrono::milliseconds(125);
    chest.Content = {{0, 0}, {7, 638501634000000001}};
    chest.Fittings = {{Metal::Tin, 0}, {Metal::Copper, 2}, {Metal(9), 1}};
    chest.Notches = {{30, "b"}, {7, "a"}};
    const std::string text =
        R"({"Metal":2,"Weight":0.1,"Gold":1500000.0,"Owner":"","Note":"",)"
        R"("Buried":"2024-05-01T12:30:00.125Z",)"
        R"("Content":[{},{"ItemId":7,"Amount":638501634000000001}],)"
        R"("Fittings":{"Tin":0,"Copper":2,"9":1},"Notches":{"30":"b","7":"a"},"Key":{}})";
    EXPECT_EQ(WriteRecord(chest), text);
    EXPECT_EQ(ReadRecord<Chest>(ParseJson(text)), chest);
}

TEST(Record, ReadsValidJsonAndReportsErrors)
{
    const struct {
        const char *json;
        const char *error; ///< expected error; empty if the JSON is valid
    } cases[] = {
        {R"({"Key":{},"Locks":7.0,"Metal":"Tin","Unknown":[1]})", ""},
        {R"({"Key":{},"Owner":null,"Content":null,"Fittings":null,"Note":null,"Gold":3})", ""},
        {R"({"Key":{},"Locks":256})", "Locks: number out of range"},
        {R"({"Key":{},"Locks":7.5})", "Locks: expected a whole number"},
        {R"({"Key":{},"Locks":"7"})", "Locks: expected a whole number"},
        {R"({"Key":{},"Gold":null})", "Gold: expected a number"},
        {R"({"Key":{},"Open":null})", "Open: expected true or false"},
        {R"({"Key":{},"Metal":"Lead"})", "Metal: unknown name Lead"},
        {R"({"Key":{},"Content":[{},{"ItemId":3000000000}]})", "Content: [1] ItemId: number out of range"},
        {R"({"Key":{},"Notches":{"3000000000":""}})", "Notches: number out of range"},
        {R"({"Key":{},"Fittings":{"3000000000":1}})", "Fittings: number out of range"},
        {R"({"Key":{},"Notches":{"a":""}})", "Notches: expected a number as key, not a"},
        {R"({"Key":null})", "Key: expected an object"},
        {R"({})", "missing member Key"},
        {R"([])", "expected an object"},
    };
    for (const auto &[json, error] : cases) {
        std::string message;
        try {
            ReadRecord<Chest>(ParseJson(json));
        } catch (const JsonError &refused) {
            message = refused.what();
        }
        EXPECT_EQ(message, error) << json;
    }
}

TEST(Record, IgnoresUnknownEnumeratorsInMessages)
{
    const auto chest = ReadRecord<Chest>(ParseJson(R"({"Key":{},"Fittings":{"Lead":1,"Tin":2,"9":3}})"));
    EXPECT_EQ(chest.Fittings, (OrderedMap<Metal, int>{{Metal::Tin, 2}, {Metal(9), 3}}));
    using Fittings = OrderedMap<Metal, int>;
    EXPECT_THROW(ReadRecord<Fittings>(ParseJson(R"({"Lead":1})")), JsonError) << "what is kept must be whole";
}

TEST(Record, StrictRecordsRejectUnknownMembers)
{
    EXPECT_EQ(ReadRecord<Rule>(ParseJson("{}")).Limit, 5);
    EXPECT_THROW(ReadRecord<Rule>(ParseJson(R"({"Limit":1,"Other":2})")), JsonError);
}

TEST(Record, ReadsNamesOfTheWebApiInAnyLetterCaseAndLocale)
{
    ASSERT_TRUE(std::setlocale(LC_ALL, "tr_TR.UTF-8")) << "whose small I is another letter";
    const auto stack = ReadRecord<Stack>(ParseJson(R"({"itemId":3,"AMOUNT":4})"), JsonFormat::Web);
    const auto text = WriteRecord(stack, JsonFormat::Web);
    std::setlocale(LC_ALL, "C");
    EXPECT_EQ(stack, (Stack{3, 4}));
    EXPECT_EQ(text, R"({"itemId":3,"amount":4})");
}

TEST(Json, WritesNumbersAsTheServersDo)
{
    EXPECT_EQ(WriteJson(ParseJson(R"( { "a" : 12.0 , "b":[1e5,-0.25,9007199254740993],"c":"\u0007é\"" } )")),
              R"({"a":12.0,"b":[100000.0,-0.25,9007199254740993],"c":"\u0007é\""})");
    EXPECT_THROW(WriteJson(std::numeric_limits<double>::infinity()), JsonError);
}

TEST(Json, ReplacesInvalidUtf8)
{
    EXPECT_EQ(ParseJson("\"a\xff\xc3\xa9\xe2\x82\"").get_string(), "a\uFFFDé\uFFFD");
    EXPECT_THROW(ParseJson("{\"a\":"), JsonError);
    EXPECT_THROW(ParseJson(std::string(100, '[') + std::string(100, ']')), JsonError);
}

TEST(Json, ReplacesUnpairedSurrogates)
{
    const std::pair<const char *, const char *> cases[] = {
        {R"("cut \ud83d")", "cut \uFFFD"},
        {R"("\uDE00 begins")", "\uFFFD begins"},
        {R"("\ud83d\ud83d\ude00\ude00")", "\uFFFD\U0001F600\uFFFD"},
        {R"("\ud83d\u00e9\ud83d\n")", "\uFFFDé\uFFFD\n"},
        {R"("\\ud83d\ude00")", "\\ud83d\uFFFD"},
        {"\"\\ud83d\xff\"", "\uFFFD\uFFFD"},
    };
    for (const auto &[json, text] : cases)
        EXPECT_EQ(ParseJson(json).get_string(), text) << json;
    for (const auto *broken :
         {R"("\ud83")", R"("\ud83x")", R"("\ud83d\ude0")", R"("\ud83d)", R"("\)", "\"\\\xff\""})
        EXPECT_THROW(ParseJson(broken), JsonError) << broken;
}

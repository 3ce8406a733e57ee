/*
 * Checks how game data is read from the web API's JSON and from the stored text, written back, and
 * turned into the game's databases. Reading and building can fail separately: unreadable text
 * throws a JsonError, while readable data that makes no usable databases gives false. Most tests
 * replace one field of the sample data and look at the outcome. A successful build fills the
 * shared databases, which the test of the tasks then reads.
 */
#include <gtest/gtest.h>

#include "data/loading/ConfigData.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "server/SampleData.h"

namespace
{
/// Returns the web API's game data with one top-level field replaced by `json`, or removed if `json` is null.
std::string WithMember(const char *key, const char *json)
{
    auto document = ParseJson(SampleData::Text());
    if (json)
        document.as_object()[key] = ParseJson(json);
    else
        document.as_object().erase(key);
    return WriteJson(document);
}

// Returns false only for data that was read but cannot be used. A JsonError from reading passes
// through to the caller.
bool Builds(const std::string &webApiText)
{
    return FullReadonlyDatabase::SetupDatabasesFromConfigData(ConfigData::FromWebApi(webApiText));
}
} // namespace

TEST(ConfigDataTest, StoredTextKeepsEverything)
{
    const auto text = ConfigData::FromWebApi(SampleData::Text())->ToStoredText();
    // The stored form writes ids as ObjectId(...), which is not plain JSON.
    EXPECT_TRUE(
        text.starts_with(R"({"Items":{"_id":ObjectId("0064a0000000000000000003"),"Items":[{"ItemId":1,)"));
    // Reading and writing again must give the same text, so nothing is lost or reordered.
    EXPECT_EQ(ConfigData::FromStoredText(text)->ToStoredText(), text);
    EXPECT_EQ(SettingsDeserializer::DeserializeSettings(text).ClientSettings->DefaultFpsTarget, 60);
    EXPECT_EQ(ConfigData::FromStoredText("null"), nullptr);
    // A file that was cut off halfway has to throw instead of giving partial data.
    EXPECT_THROW(ConfigData::FromStoredText(text.substr(0, text.size() / 2)), JsonError);
}

TEST(ConfigDataTest, RejectsDamagedDocumentsButAcceptsUnknownMembers)
{
    struct Case {
        const char *key;
        const char *json; ///< null removes the field
        /// Whether the JSON can be read, and whether the game's databases can be built from it.
        enum { Unreadable, DoesNotBuild, Builds } result;
    };
    // An absent field and a null one can differ, as the holiday document shows. Unknown members
    // are accepted at the top level and inside a house, but not beside the list of houses. A whole
    // number may be written as 3.0, but 3.5 and 3000000000, which exceeds 32 bits, are refused.
    // Duplicate item ids are readable and fail only when the databases are built.
    const Case cases[] = {
        {"SomethingNew", "{}", Case::Builds},
        {"HolidayEventInfoDocument", nullptr, Case::Builds},
        {"HolidayEventInfoDocument", "null", Case::Unreadable},
        {"SharedSettings", R"({"Settings": null})", Case::DoesNotBuild},
        {"SharedSettings", "{}", Case::DoesNotBuild},
        {"Tasks", nullptr, Case::Builds},
        {"Tasks", R"({"Juggling": [{"Items": []}]})", Case::Builds},
        {"Tasks", R"({"Mining": [{"CustomId": "ores"}]})", Case::DoesNotBuild},
        {"ExterminatingInfo", nullptr, Case::Unreadable},
        {"Quests", nullptr, Case::Unreadable},
        {"Quests", "{}", Case::DoesNotBuild},
        {"ClanBossInfos", nullptr, Case::Unreadable},
        {"Houses", nullptr, Case::DoesNotBuild},
        {"Houses", R"({"Items": [], "Extra": 1})", Case::Unreadable},
        {"Houses", R"({"Items": [{"Name": "hut", "Extra": 1}]})", Case::Builds},
        {"Houses", R"({"Items": [{"InventorySpace": 3.0}]})", Case::Builds},
        {"Houses", R"({"Items": [{"InventorySpace": 3.5}]})", Case::Unreadable},
        {"Houses", R"({"Items": [{"InventorySpace": 3000000000}]})", Case::Unreadable},
        {"Items", "{}", Case::DoesNotBuild},
        {"Items", R"({"Items": [{"ItemId": 1}, {"ItemId": 1}]})", Case::DoesNotBuild},
        {"Items", R"({"Items": [{"ItemId": 300000, "EquipmentSlot": 5}]})", Case::DoesNotBuild},
        {"Items", R"({"Items": [{"ItemId": 1, "LevelRequirement": {"Skill": 1, "Luck": 2}}]})",
         Case::Unreadable},
    };
    for (const auto &[key, json, result] : cases) {
        SCOPED_TRACE(std::string(key) + ": " + (json ? json : "absent"));
        const auto text = WithMember(key, json);
        // Unreadable cases stop at reading. The others must be read without an exception, because
        // Builds would let it escape and fail the test.
        if (result == Case::Unreadable)
            EXPECT_THROW(ConfigData::FromWebApi(text), JsonError);
        else
            EXPECT_EQ(Builds(text), result == Case::Builds);
    }
}

TEST(ConfigDataTest, SkipsUnknownValuesOfEveryTypeButRejectsThemAsIntegers)
{
    // Stored text may consist of the houses alone, although the web API's text needs further
    // sections.
    const auto withHouse = [](const std::string &members) {
        return ConfigData::FromStoredText(R"({"Houses": {"Items": [{)" + members + "}]}}");
    };
    // The raw strings use the delimiter x because the values themselves contain a quote after a
    // parenthesis. The DBRef has a parenthesis and an escaped quote inside a string, so skipping
    // must not end at the first closing one. 1E+6000 is too large for a double.
    for (const std::string value : {
             R"x(ISODate("2024-05-01T12:30:00Z"))x",
             R"x(UUID("00112233-4455-6677-8899-aabbccddeeff"))x",
             R"x(NumberDecimal("1.5"))x",
             R"x(NumberDecimal("1E+6000"))x",
             R"x(BinData(0, "AAE="))x",
             R"x(new Date(1714566600000))x",
             R"x(DBRef("odd) \" name", ObjectId("00ff")))x",
             R"({"$date": {"$numberLong": "1714566600000"}})",
             R"({"$numberDouble": "NaN"})",
         }) {
        SCOPED_TRACE(value);
        // The unknown value comes first, so the 3 is found only if reading resumes exactly behind
        // it.
        EXPECT_EQ(withHouse(R"("Extra": )" + value + R"(, "InventorySpace": 3)")
                      ->Houses->All()
                      .at(0)
                      .InventorySpace,
                  3);
        EXPECT_THROW(withHouse(R"("InventorySpace": )" + value), JsonError);
    }
}

TEST(ConfigDataTest, ReadsPlainIdsAndWritesThemBack)
{
    // One id looks like the digits of an ObjectId, the other cannot be one. Both have to survive
    // the way through the stored text.
    for (const std::string id : {"0064a0000000000000000009", "houses (old)"}) {
        const auto houses = R"({"Items": [], "_id": ")" + id + "\"}";
        const auto stored = ConfigData::FromWebApi(WithMember("Houses", houses.c_str()))->ToStoredText();
        EXPECT_EQ(ConfigData::FromStoredText(stored)->Houses->_id.Digits, id);
    }
}

TEST(ConfigDataTest, LeavesOutTasksOfAnUnknownType)
{
    // The groups are listed against their SortOrder, and "mining" is in lower case on purpose: the
    // type must still be found.
    ASSERT_TRUE(Builds(WithMember("Tasks", R"({"Juggling": [{"Items": []}], "mining": [
        {"SortOrder": 2, "Items": [{"Name": "c"}, {"Name": "d"}]},
        {"SortOrder": 1, "Items": [{"Name": "a"}, {"Name": "b"}], "CustomId": "first"}]})")));
    ASSERT_EQ(TaskDatabase::Tasks.Size(), 1u);
    std::string names;
    for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Mining))
        names += std::to_string(id) + task->Name;
    // Ids count up through the groups in SortOrder, so a and b come before c and d although they
    // are listed later.
    EXPECT_EQ(names, "0a1b2c3d");
    // The CustomId of a group is passed on to its tasks, here to b.
    EXPECT_EQ(TaskDatabase::GetTask(TaskType::Mining, 1).IdentifiableType, "first");
    EXPECT_THROW(TaskDatabase::GetTask(TaskType::Mining, 4), std::out_of_range);
}

TEST(ExtendedJsonTest, ReadsEveryNotationOfAValue)
{
    // Integers lose their wrapper, and decimals become floating-point numbers, so 3 is written as
    // 3.0. An ObjectId turns into its $oid form. Text within a string stays as it is, even if it
    // looks like a call.
    const std::pair<const char *, const char *> cases[] = {
        {R"({"a": {"$numberInt": "5"}})", R"({"a":5})"},
        {R"([{"$numberLong": "-7"}, {"$numberDouble": "1.5"}])", "[-7,1.5]"},
        {R"([NumberInt(5), NumberInt("6"), NumberLong(7)])", "[5,6,7]"},
        {R"([NumberDecimal("2.50"), NumberDecimal(3), {"$numberDecimal": "-1E+2"}])", "[2.5,3.0,-100.0]"},
        {R"x({"_id": ObjectId("00ff")})x", R"({"_id":{"$oid":"00ff"}})"},
        {R"x(["ObjectId(1) \" NumberInt(2)", true, null, 1e2])x",
         R"x(["ObjectId(1) \" NumberInt(2)",true,null,100.0])x"},
    };
    for (const auto &[text, plain] : cases)
        EXPECT_EQ(WriteJson(ParseExtendedJson(text)), plain);
    // Unclosed strings and calls, arguments that are no numbers, a parenthesis without a name and
    // empty text must throw rather than give a partial value.
    for (const auto *broken : {R"x([ISODate("5)])x", "ObjectId(", R"({"a": NumberInt(x)})",
                               R"([{"$numberInt": "five"}])", "NumberInt(5", "(5)", "\"ab", ""})
        EXPECT_THROW(ParseExtendedJson(broken), JsonError) << broken;
}

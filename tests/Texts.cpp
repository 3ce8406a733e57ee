#include "tests/Texts.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "tests/StepUntil.h"

namespace
{
/// Makes a text 40 % longer by doubling two of five letters. Does not change tags and placeholders.
std::string Lengthen(std::string_view text)
{
    std::string longer;
    int owed = 0;
    bool isCode = false;
    for (const char letter : text) {
        isCode = letter == '<' || letter == '{' || (isCode && letter != '>' && letter != '}');
        longer += letter;
        owed += 2;
        if (!isCode && std::isalpha(static_cast<unsigned char>(letter)) && owed >= 5) {
            longer += char(std::tolower(letter));
            owed -= 5;
        }
    }
    return longer;
}

void Use(const QByteArray &texts)
{
    EXPECT_TRUE(StepThrough(LocalizationManager::Initialize("English", texts)));
}

/// Removes the texts after each test, so that the next test starts without them.
struct TakeAwayTexts : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo &) override { Use("key,English\n"); }
};

void UseInThisTest(const QByteArray &texts)
{
    [[maybe_unused]] static const bool once =
        (testing::UnitTest::GetInstance()->listeners().Append(new TakeAwayTexts), true);
    Use(texts);
}
} // namespace

void UseEnglish(const char *more)
{
    UseInThisTest(CsvLoader::Localizations() + more);
}

void UseLongTexts(const char *more)
{
    QByteArray texts = "key,English\n";
    const auto english = CsvLoader::ReadColumn(CsvLoader::Localizations() + more, "English");
    for (const auto &[key, text] : english.value())
        texts += QByteArray::fromStdString(key + ",\"" + Lengthen(text) + "\"\n");
    UseInThisTest(texts);
}

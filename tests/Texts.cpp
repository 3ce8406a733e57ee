#include "tests/Texts.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "tests/StepUntil.h"

namespace
{
/// Makes a text 40 % longer by doubling two out of every five letters. Tags and placeholders stay unchanged.
std::string Lengthen(std::string_view text)
{
    std::string longer;
    int fifthsToAdd = 0;
    bool isMarkup = false;
    for (const char letter : text) {
        isMarkup = letter == '<' || letter == '{' || (isMarkup && letter != '>' && letter != '}');
        longer += letter;
        fifthsToAdd += 2;
        if (!isMarkup && std::isalpha(static_cast<unsigned char>(letter)) && fifthsToAdd >= 5) {
            longer += char(std::tolower(letter));
            fifthsToAdd -= 5;
        }
    }
    return longer;
}

void LoadTexts(const QByteArray &texts)
{
    EXPECT_TRUE(StepThrough(LocalizationManager::Initialize("English", texts)));
}

/// Removes the texts after each test, so that the next test starts without them.
struct RemoveTextsAfterTest : testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo &) override { LoadTexts("key,English\n"); }
};

void LoadTextsForThisTest(const QByteArray &texts)
{
    [[maybe_unused]] static const bool once =
        (testing::UnitTest::GetInstance()->listeners().Append(new RemoveTextsAfterTest), true);
    LoadTexts(texts);
}
} // namespace

void UseEnglish(const char *more)
{
    LoadTextsForThisTest(CsvLoader::Localizations() + more);
}

void UseLongTexts(const char *more)
{
    QByteArray texts = "key,English\n";
    const auto english = CsvLoader::ReadColumn(CsvLoader::Localizations() + more, "English");
    for (const auto &[key, text] : english.value())
        texts += QByteArray::fromStdString(key + ",\"" + Lengthen(text) + "\"\n");
    LoadTextsForThisTest(texts);
}

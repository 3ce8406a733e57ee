#include <gtest/gtest.h>

#include "ui/widgets/RandomSiblingOrder.h"

namespace
{
class NamedRow : public ViewModel
{
    WIDGET(name)

public:
    NamedRow(ViewModel *parent, std::string_view text = "") : ViewModel(parent) { name.SetText(text); }
    void Setup(char letter) { name.SetText({&letter, 1}); }

    std::string shownWith;

protected:
    void OnShown() override { shownWith = name.Text(); }
};

/// Copies the rows like a list view, using only the signals of the model.
class ListView : public QObject
{
public:
    explicit ListView(RowsModel &model) : model(model)
    {
        connect(&model, &RowsModel::modelReset, this, [this] {
            rowsInView.clear();
            Insert(0, this->model.rowCount() - 1);
        });
        connect(&model, &RowsModel::rowsInserted, this,
                [this](const auto &, int first, int last) { Insert(first, last); });
        connect(&model, &RowsModel::rowsRemoved, this, [this](const auto &, int first, int last) {
            rowsInView.erase(rowsInView.begin() + first, rowsInView.begin() + last + 1);
        });
        connect(&model, &RowsModel::rowsMoved, this,
                [this](const auto &, int from, int, const auto &, int before) {
                    const auto row = rowsInView[size_t(from)];
                    rowsInView.insert(rowsInView.begin() + before, row);
                    rowsInView.erase(rowsInView.begin() + (before < from ? from + 1 : from));
                });
    }

    std::string Text() const
    {
        std::string text;
        for (const auto *row : rowsInView)
            text += row->name.Text();
        return text;
    }

private:
    void Insert(int first, int last)
    {
        for (int i = first; i <= last; ++i)
            rowsInView.insert(
                rowsInView.begin() + i,
                dynamic_cast<NamedRow *>(model.data(model.index(i), Qt::UserRole).value<QObject *>()));
    }

    RowsModel &model;
    std::vector<NamedRow *> rowsInView;
};

struct RowsTest : testing::Test {
    ViewModel page;
    Rows<NamedRow> rows{&page};
    ListView view{rows};
};
} // namespace

TEST_F(RowsTest, StayTheSameObjectsWhenOthersAreAddedRemovedOrMoved)
{
    auto &b = rows.Add("b");
    rows.Add("c");
    rows.Insert(0, "a");
    EXPECT_EQ(view.Text(), "abc");
    rows.Move(0, 2);
    EXPECT_EQ(view.Text(), "bca");
    rows.Move(2, 1);
    EXPECT_EQ(view.Text(), "bac");
    rows.RemoveLast();
    EXPECT_EQ(view.Text(), "ba");
    EXPECT_EQ(&rows[0], &b);
    rows.Clear();
    EXPECT_EQ(view.Text(), "");
    EXPECT_TRUE(page.ChildViewModels().empty());
}

TEST_F(RowsTest, AreReusedForNewEntries)
{
    page.SetActive(true);
    const auto show = [&](std::string_view letters) {
        rows.Fill(letters);
        EXPECT_EQ(std::ranges::count_if(page.ChildViewModels(), &ViewModel::IsActive), std::ssize(letters));
        return view.Text();
    };
    EXPECT_EQ(show("a"), "a");
    const auto *first = &rows[0];
    EXPECT_EQ(show("wxyz"), "wxyz");
    EXPECT_EQ(show(""), "");
    EXPECT_EQ(show("mn"), "mn");
    EXPECT_EQ(&rows[0], first);
    EXPECT_EQ(page.ChildViewModels().size(), 4u);
}

TEST_F(RowsTest, AreFilledBeforeTheyAreShown)
{
    page.SetActive(true);
    const auto fill = [](NamedRow &row, char letter) { row.name.SetText(row.name.Text() + letter); };
    rows.Fill(std::string_view("ab"), fill, "-");
    EXPECT_EQ(rows[1].shownWith, "-b");
}

TEST_F(RowsTest, ShufflingKeepsAllRows)
{
    for (const char *name : {"a", "b", "c", "d", "e", "f", "g", "h"})
        rows.Add(name);
    Random random(1);
    RandomSiblingOrder::RandomizeSiblingOrder(rows, random);
    auto letters = view.Text();
    EXPECT_NE(letters, "abcdefgh");
    std::sort(letters.begin(), letters.end());
    EXPECT_EQ(letters, "abcdefgh");
}

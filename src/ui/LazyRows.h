#pragma once

#include <deque>

#include "ui/Rows.h"

/// A list on a screen that may have thousands of entries. The row of an entry is made when its view is first
/// asked for, and gets the entry by its `Setup`. Draw it with a `GList`, which asks only for those in sight.
template<class Row, class Entry>
class LazyRows : public RowsModel
{
public:
    explicit LazyRows(Screen *screen) : screen(screen) {}
    ~LazyRows() override { Shorten(0); }

    /// Rows that are there already get the entries that stand in their place now.
    void Fill(std::vector<Entry> entries)
    {
        Shorten(entries.size());
        for (size_t i = 0; i < Size(); ++i) {
            places[i].entry = entries[i];
            if (places[i].row)
                places[i].row->Setup(entries[i]);
        }
        if (Size() == entries.size())
            return;
        beginInsertRows({}, int(Size()), int(entries.size()) - 1);
        for (size_t i = Size(); i < entries.size(); ++i)
            places.emplace_back(std::move(entries[i]));
        endInsertRows();
    }
    void AddInFront(Entry entry)
    {
        beginInsertRows({}, 0, 0);
        places.emplace_front(std::move(entry));
        endInsertRows();
    }
    /// Removes the last ones until so many are left.
    void Shorten(size_t count)
    {
        if (count >= Size())
            return;
        beginRemoveRows({}, int(count), int(Size()) - 1);
        std::vector<std::unique_ptr<Row>> gone; // their views let go of them in endRemoveRows
        for (; Size() > count; places.pop_back())
            if (places.back().row)
                gone.push_back(std::move(places.back().row));
        endRemoveRows();
        for (auto &row : gone)
            Discard(std::move(row));
    }

    size_t Size() const { return places.size(); }
    Row &operator[](size_t index) const
    {
        auto &[entry, row] = places.at(index);
        if (!row) {
            row = std::make_unique<Row>(screen);
            row->Setup(entry);
            row->SetActive(true);
        }
        return *row;
    }

    int rowCount(const QModelIndex & = {}) const override { return int(Size()); }
    QVariant data(const QModelIndex &index, int) const override
    {
        return QVariant::fromValue<QObject *>(&(*this)[size_t(index.row())]);
    }

private:
    struct Place {
        explicit Place(Entry entry) : entry(std::move(entry)) {}

        Entry entry;
        std::unique_ptr<Row> row;
    };

    Screen *screen;
    mutable std::deque<Place> places;
};

/// One such list, which the view finds under the same name: `LAZY_ROWS(ItemRow, const Item *, items)`.
#define LAZY_ROWS(Row, Entry, name) \
    Q_PROPERTY(RowsModel *name READ name##Model CONSTANT) \
public: \
    LazyRows<Row, Entry> name{this}; \
    RowsModel *name##Model() \
    { \
        return &name; \
    } \
\
private:

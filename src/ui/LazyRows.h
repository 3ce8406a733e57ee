#pragma once

#include <deque>

#include "ui/Rows.h"

/// A list on a screen that may have thousands of entries. The row for an entry is created when its view first
/// requests it, and then gets the entry through `Setup`. Draw the list with a `GList`, which creates only the
/// visible rows.
template<class Row, class Entry>
class LazyRows : public RowsModel
{
public:
    explicit LazyRows(ViewModel *viewModel) : viewModel(viewModel) {}
    ~LazyRows() override { Shorten(0); }

    /// Replaces all entries. Existing rows are set up again with the new entry at their index.
    void Fill(std::vector<Entry> entries)
    {
        Shorten(entries.size());
        for (size_t i = 0; i < Size(); ++i) {
            lazyRows[i].entry = entries[i];
            if (lazyRows[i].row)
                lazyRows[i].row->Setup(entries[i]);
        }
        if (Size() == entries.size())
            return;
        beginInsertRows({}, int(Size()), int(entries.size()) - 1);
        for (size_t i = Size(); i < entries.size(); ++i)
            lazyRows.emplace_back(std::move(entries[i]));
        endInsertRows();
    }
    void AddInFront(Entry entry)
    {
        beginInsertRows({}, 0, 0);
        lazyRows.emplace_front(std::move(entry));
        endInsertRows();
    }
    /// Removes entries from the end until `count` are left.
    void Shorten(size_t count)
    {
        if (count >= Size())
            return;
        beginRemoveRows({}, int(count), int(Size()) - 1);
        // Destroys the removed rows after endRemoveRows, because their views use them until then.
        std::vector<std::unique_ptr<Row>> removed;
        for (; Size() > count; lazyRows.pop_back())
            if (lazyRows.back().row)
                removed.push_back(std::move(lazyRows.back().row));
        endRemoveRows();
        for (auto &row : removed)
            Discard(std::move(row));
    }

    size_t Size() const { return lazyRows.size(); }
    Row &operator[](size_t index) const
    {
        auto &[entry, row] = lazyRows.at(index);
        if (!row) {
            row = std::make_unique<Row>(viewModel);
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
    struct LazyRow {
        explicit LazyRow(Entry entry) : entry(std::move(entry)) {}

        Entry entry;
        std::unique_ptr<Row> row;
    };

    ViewModel *viewModel;
    mutable std::deque<LazyRow> lazyRows;
};

/// Declares a LazyRows member of a view model, and a property of the same name for the view:
/// `LAZY_ROWS(ItemRow, const Item *, items)`.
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

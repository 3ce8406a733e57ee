#pragma once

#include <memory>
#include <vector>

#include "ui/Widget.h"

/// An entry of a drop-down. A locked entry is not interactable and may show the reason.
class DropDownEntry : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its drop-down")
    Q_PROPERTY(QString lockedText READ ViewLockedText NOTIFY lockedTextChanged)

public:
    const std::string Id;

    explicit DropDownEntry(std::string_view id) : Id(id) {}
    void SetLockedText(std::string_view text);
    const std::string &LockedText() const { return lockedText; }

Q_SIGNALS:
    void lockedTextChanged();

private:
    QString ViewLockedText() const { return QString::fromStdString(lockedText); }

    std::string lockedText;
};

/// A drop-down list, in which one entry is selected. Its header shows the widget's own text, or the selected
/// entry if that text is empty. `Select` raises no event, `SelectAndNotify` raises `OnSelect`.
class DropDown : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(QVariantList entries READ ViewEntries NOTIFY entriesChanged)
    Q_PROPERTY(int selected READ Selected NOTIFY selectedChanged)
    Q_PROPERTY(DropDownEntry *selectedEntry READ SelectedEntry NOTIFY selectedChanged)
    Q_PROPERTY(bool open READ IsOpen NOTIFY openChanged)

public:
    Event<int> OnSelect; ///< the index of the selected entry
    Event<> OnOpen;      ///< raised after the list was opened
    /// If false, a click on the header only raises `OnClick`.
    bool OpensOnClick = true;
    /// If false, a click on an entry only raises `OnSelect`, and the subscriber has to call `Select`.
    bool SelectsOnClick = true;

    DropDownEntry &Add(std::string_view id, std::string_view text);
    void Clear();
    size_t Size() const { return entries.size(); }
    DropDownEntry &operator[](size_t index) { return *entries.at(index); }

    /// Selects an entry without raising an event. -1 selects no entry.
    void Select(int index);
    /// Selects an entry. Raises `OnSelect` if another entry was selected.
    void SelectAndNotify(int index);
    void SetOpen(bool open);
    int Selected() const { return selected; }
    DropDownEntry *SelectedEntry() const;
    bool IsOpen() const { return open; }

    /// For tests: clicks the header, which opens or closes the list.
    void clickHeader();
    /// Called when the player clicks an entry of the open list.
    Q_INVOKABLE void choose(int index);
    Q_INVOKABLE void close() { SetOpen(false); }
    /// Opens or closes the list. Called by the view when the player clicks the header.
    Q_INVOKABLE void toggle();

Q_SIGNALS:
    void entriesChanged();
    void selectedChanged();
    void openChanged();

private:
    QVariantList ViewEntries() const;

    std::vector<std::unique_ptr<DropDownEntry>> entries;
    int selected = -1;
    bool open = false;
};

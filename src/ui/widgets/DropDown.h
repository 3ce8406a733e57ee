#pragma once

#include <memory>
#include <vector>

#include "ui/Widget.h"

/// One line of a drop-down's list. A locked one is not interactable and may say why.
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

/// A drop-down: one entry out of a list. Its own text is the header; while that is empty, the header
/// shows the selected entry. `Select` is silent; `Change` also tells the followers.
class DropDown : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(QVariantList entries READ ViewEntries NOTIFY entriesChanged)
    Q_PROPERTY(int selected READ Selected NOTIFY selectedChanged)
    Q_PROPERTY(DropDownEntry *selectedEntry READ SelectedEntry NOTIFY selectedChanged)
    Q_PROPERTY(bool open READ IsOpen NOTIFY openChanged)

public:
    Event<int> OnSelect; ///< the index of the entry that was chosen
    Event<> OnOpen;      ///< the list opened
    /// False: a press on the header raises `OnClick` and nothing else.
    bool OpensOnClick = true;
    /// False: a press on an entry raises `OnSelect`, and selecting it is up to whoever follows.
    bool SelectsOnClick = true;

    DropDownEntry &Add(std::string_view id, std::string_view text);
    void Clear();
    size_t Size() const { return entries.size(); }
    DropDownEntry &operator[](size_t index) { return *entries.at(index); }

    /// −1 for none.
    void Select(int index);
    void Change(int index);
    void SetOpen(bool open);
    int Selected() const { return selected; }
    DropDownEntry *SelectedEntry() const;
    bool IsOpen() const { return open; }

    /// A press on the header, and on an entry of the open list.
    void pressHeader();
    Q_INVOKABLE void choose(int index);
    Q_INVOKABLE void close() { SetOpen(false); }
    /// What such a press does besides the click, which every button reports by itself.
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

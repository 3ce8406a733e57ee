#include "ui/widgets/DropDown.h"

DropDownEntry &DropDown::Add(std::string_view id, std::string_view text)
{
    auto &entry = *entries.emplace_back(std::make_unique<DropDownEntry>(id));
    entry.SetText(text);
    Q_EMIT entriesChanged();
    if (selected == int(entries.size()) - 1)
        Q_EMIT selectedChanged();
    return entry;
}

void DropDown::Clear()
{
    // Destroys the entries after the signals, because their views use them until then.
    const auto removed = std::exchange(entries, {});
    selected = -1;
    Q_EMIT selectedChanged();
    Q_EMIT entriesChanged();
}

void DropDown::Select(int index)
{
    if (index == selected)
        return;
    selected = index;
    Q_EMIT selectedChanged();
}

void DropDown::SelectAndNotify(int index)
{
    if (index == selected)
        return;
    Select(index);
    Log::Guard([&] { OnSelect(index); });
}

void DropDown::SetOpen(bool open)
{
    if (open == this->open || (open && !AcceptsInput()))
        return;
    this->open = open;
    Q_EMIT openChanged();
    if (open)
        Log::Guard([&] { OnOpen(); });
}

DropDownEntry *DropDown::SelectedEntry() const
{
    return selected >= 0 && size_t(selected) < entries.size() ? entries[size_t(selected)].get() : nullptr;
}

void DropDown::clickHeader()
{
    click();
    toggle();
}

void DropDown::toggle()
{
    if (OpensOnClick)
        SetOpen(!open);
}

void DropDown::choose(int index)
{
    if (index < 0 || size_t(index) >= entries.size())
        return;
    auto &entry = *entries[size_t(index)];
    if (!entry.IsVisible() || !entry.IsInteractable())
        return;
    SetOpen(false);
    entry.click();
    if (SelectsOnClick)
        SelectAndNotify(index);
    else
        Log::Guard([&] { OnSelect(index); });
}

QVariantList DropDown::ViewEntries() const
{
    QVariantList list;
    for (const auto &entry : entries)
        list.push_back(QVariant::fromValue<QObject *>(entry.get()));
    return list;
}

void DropDownEntry::SetLockedText(std::string_view text)
{
    if (lockedText == text)
        return;
    lockedText = text;
    Q_EMIT lockedTextChanged();
}

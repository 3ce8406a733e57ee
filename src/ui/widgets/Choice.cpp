#include "ui/widgets/Choice.h"

ChoiceEntry &Choice::Add(std::string_view id, std::string_view text)
{
    auto &entry = *entries.emplace_back(std::make_unique<ChoiceEntry>(id));
    entry.SetText(text);
    Q_EMIT entriesChanged();
    if (selected == int(entries.size()) - 1)
        Q_EMIT selectedChanged();
    return entry;
}

void Choice::Clear()
{
    const auto gone = std::exchange(entries, {}); // their views let go of them at the signals
    selected = -1;
    Q_EMIT selectedChanged();
    Q_EMIT entriesChanged();
}

void Choice::Select(int index)
{
    if (index == selected)
        return;
    selected = index;
    Q_EMIT selectedChanged();
}

void Choice::Change(int index)
{
    if (index == selected)
        return;
    Select(index);
    Log::Guard([&] { OnSelect(index); });
}

void Choice::SetOpen(bool open)
{
    if (open == this->open || (open && !IsTouchable()))
        return;
    this->open = open;
    Q_EMIT openChanged();
    if (open)
        Log::Guard([&] { OnOpen(); });
}

ChoiceEntry *Choice::SelectedEntry() const
{
    return selected >= 0 && size_t(selected) < entries.size() ? entries[size_t(selected)].get() : nullptr;
}

void Choice::pressHeader()
{
    click();
    toggle();
}

void Choice::toggle()
{
    if (OpensOnClick)
        SetOpen(!open);
}

void Choice::choose(int index)
{
    if (!open || index < 0 || size_t(index) >= entries.size())
        return;
    auto &entry = *entries[size_t(index)];
    if (!entry.IsVisible() || !entry.IsInteractable())
        return;
    SetOpen(false);
    entry.click();
    if (SelectsOnClick)
        Change(index);
    else
        Log::Guard([&] { OnSelect(index); });
}

QVariantList Choice::ViewEntries() const
{
    QVariantList list;
    for (const auto &entry : entries)
        list.push_back(QVariant::fromValue<QObject *>(entry.get()));
    return list;
}

void ChoiceEntry::SetLockedText(std::string_view text)
{
    if (lockedText == text)
        return;
    lockedText = text;
    Q_EMIT lockedTextChanged();
}

/*
 * Keeps the handlers of an event in a copy-on-write list, which is created when the first handler
 * is added. Readers take a shared pointer to a snapshot, so handlers can come and go while another
 * thread walks the entries. Each entry refers back weakly to its list, and a subscription can
 * therefore outlive the event.
 */
#include "base/Event.h"

class EventBase::HandlerList
{
public:
    std::shared_ptr<const HandlerEntries> CurrentEntries() const
    {
        const std::lock_guard lock(mutex);
        return entries;
    }

    // Edits a copy and then publishes it, so snapshots handed out earlier keep their contents. The
    // lock spans both steps; otherwise two edits could start from the same list and one would be
    // lost. `edit` must not call back into this list, because the mutex is not recursive.
    template<class Edit>
    void Change(Edit edit)
    {
        const std::lock_guard lock(mutex);
        auto next = std::make_shared<HandlerEntries>(*entries);
        edit(*next);
        hasEntries = !next->empty();
        entries = std::move(next);
    }

    /// Works without a lock, because it is called for every message on a connection.
    bool HasEntries() const { return hasEntries; }

private:
    std::atomic<bool> hasEntries = false;
    mutable std::mutex mutex;
    std::shared_ptr<const HandlerEntries> entries = std::make_shared<HandlerEntries>();
};

EventBase::HandlerEntry::~HandlerEntry() = default;

// Does nothing if the list is gone or the entry was removed before.
void EventBase::HandlerEntry::Remove()
{
    if (const auto current = handlerList.lock())
        current->Change([this](HandlerEntries &entries) {
            std::erase_if(entries, [this](const auto &entry) { return entry.get() == this; });
        });
}

EventBase::~EventBase()
{
    delete handlerList.load();
}

bool EventBase::HasSubscribers() const
{
    const auto *current = handlerList.load();
    return current && (*current)->HasEntries();
}

Subscription EventBase::Add(std::unique_ptr<HandlerEntry> entry)
{
    const auto &current = GetOrCreateList();
    entry->handlerList = current;
    Subscription subscription;
    subscription.entry = std::move(entry);
    current->Change([&](HandlerEntries &entries) { entries.push_back(subscription.entry); });
    return subscription;
}

std::shared_ptr<const EventBase::HandlerEntries> EventBase::CurrentEntries() const
{
    const auto *current = handlerList.load();
    return current ? (*current)->CurrentEntries() : nullptr;
}

const std::shared_ptr<EventBase::HandlerList> &EventBase::GetOrCreateList()
{
    const std::shared_ptr<HandlerList> *current = handlerList.load();
    if (!current) {
        auto created = std::make_unique<const std::shared_ptr<HandlerList>>(std::make_shared<HandlerList>());
        // If another thread was faster, the exchange fails and stores that thread's list in
        // `current`, while `created` deletes the surplus one.
        if (handlerList.compare_exchange_strong(current, created.get()))
            current = created.release();
    }
    return *current;
}

Subscription &Subscription::operator=(Subscription &&other)
{
    Release();
    entry = std::move(other.entry);
    return *this;
}

Subscription::~Subscription()
{
    Release();
}

void Subscription::Remove()
{
    if (entry)
        entry->Remove();
}

void Subscription::Release()
{
    if (!entry)
        return;
    // Set before the removal, because snapshots taken earlier still contain the entry.
    // `Subscription::Remove` leaves this flag alone.
    entry->isSubscriptionGone = true;
    entry->Remove();
}

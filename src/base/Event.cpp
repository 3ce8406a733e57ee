#include "base/Event.h"

class EventBase::Row
{
public:
    std::shared_ptr<const Links> Current() const
    {
        const std::lock_guard lock(mutex);
        return links;
    }

    template<class Edit>
    void Change(Edit edit)
    {
        const std::lock_guard lock(mutex);
        auto next = std::make_shared<Links>(*links);
        edit(*next);
        hasLinks = !next->empty();
        links = std::move(next);
    }

    /// Takes no lock, because it is called for every message on a connection.
    bool HasLinks() const { return hasLinks; }

private:
    std::atomic<bool> hasLinks = false;
    mutable std::mutex mutex;
    std::shared_ptr<const Links> links = std::make_shared<Links>();
};

EventBase::Link::~Link() = default;

void EventBase::Link::Remove()
{
    if (const auto current = row.lock())
        current->Change([this](Links &links) {
            std::erase_if(links, [this](const auto &link) { return link.get() == this; });
        });
}

EventBase::~EventBase()
{
    delete row.load();
}

bool EventBase::HasSubscribers() const
{
    const auto *current = row.load();
    return current && (*current)->HasLinks();
}

Subscription EventBase::Add(std::unique_ptr<Link> link)
{
    const auto &current = MakeRow();
    link->row = current;
    Subscription subscription;
    subscription.link = std::move(link);
    current->Change([&](Links &links) { links.push_back(subscription.link); });
    return subscription;
}

std::shared_ptr<const EventBase::Links> EventBase::Current() const
{
    const auto *current = row.load();
    return current ? (*current)->Current() : nullptr;
}

const std::shared_ptr<EventBase::Row> &EventBase::MakeRow()
{
    const std::shared_ptr<Row> *current = row.load();
    if (!current) {
        auto made = std::make_unique<const std::shared_ptr<Row>>(std::make_shared<Row>());
        if (row.compare_exchange_strong(current, made.get()))
            current = made.release();
    }
    return *current;
}

Subscription &Subscription::operator=(Subscription &&other)
{
    Release();
    link = std::move(other.link);
    return *this;
}

Subscription::~Subscription()
{
    Release();
}

void Subscription::Remove()
{
    if (link)
        link->Remove();
}

void Subscription::Release()
{
    if (!link)
        return;
    link->ownerGone = true;
    link->Remove();
}

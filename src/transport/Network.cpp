#include "transport/Network.h"

#include <future>
#include <thread>

#include <boost/asio/defer.hpp>
#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <openssl/crypto.h>

#include "base/Log.h"

namespace asio = boost::asio;

namespace
{
/// How long work waits for a thread that is free before there come more of them.
constexpr std::chrono::milliseconds LongestWait(50);
/// An additional thread goes when there was nothing to do for so long.
constexpr std::chrono::seconds LongestRest(1);

// Links that outlive the threads, as static ones may, still hand their work to these two. So they stay.
asio::io_context &Sockets()
{
    static auto &sockets = *new asio::io_context(1);
    return sockets;
}

asio::io_context &Handlers()
{
    static auto &handlers = *new asio::io_context();
    return handlers;
}

// About the threads for handlers
std::atomic<int> waiting = 0; ///< pieces of work that have not begun
std::atomic<unsigned> begun = 0;
std::atomic<int> idle = 0;

/// Looks after a moment whether work goes on, when all threads are busy and some of it waits.
void WatchWaitingWork();

/// The thread that owns the sockets, and those that run the handlers. A handler may wait for as long as it
/// likes, and the others must not wait for it: when all threads are busy and nothing goes on, there come
/// more.
class Threads
{
public:
    Threads()
    {
        for (unsigned i = 0; i < std::max(8u, std::thread::hardware_concurrency()); ++i)
            AddHandler([] { Handlers().run(); });
    }
    ~Threads()
    {
        Sockets().stop();
        sockets.join();
        Handlers().stop();
        handlers.clear(); // which waits for them
    }

    /// On the sockets' thread. At most as many as there are.
    void AddHandlers()
    {
        std::erase_if(handlers, [](const auto &thread) {
            return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        for (auto count = std::min(size_t(waiting), handlers.size()); count > 0; --count)
            AddHandler([] {
                while (Handlers().run_one_for(LongestRest) > 0)
                    continue;
            });
    }

private:
    void AddHandler(void (*run)())
    {
        handlers.push_back(std::async(std::launch::async, [run] {
            run();
            --idle;
            WatchWaitingWork();
        }));
        ++idle;
    }

    using WorkGuard = asio::executor_work_guard<asio::io_context::executor_type>;
    WorkGuard socketWork = asio::make_work_guard(Sockets()), handlerWork = asio::make_work_guard(Handlers());
    std::vector<std::future<void>> handlers;
    std::thread sockets{[] { Sockets().run(); }};
};

Threads &AllThreads()
{
    // First, so that OpenSSL is shut down after the threads that use it have ended.
    [[maybe_unused]] static const int crypto = OPENSSL_init_crypto(OPENSSL_INIT_LOAD_CONFIG, nullptr);
    static Threads threads;
    return threads;
}

void WatchWaitingWork()
{
    static std::atomic<bool> isWatched = false;
    if (waiting == 0 || idle > 0 || isWatched.exchange(true))
        return;
    const auto timer = std::make_shared<asio::steady_timer>(Network::Io(), LongestWait);
    timer->async_wait([timer, before = begun.load()](auto) {
        isWatched = false;
        if (waiting > 0 && begun == before)
            Log::Guard([] { AllThreads().AddHandlers(); }); // the system may have no more of them
        WatchWaitingWork();
    });
}

/// The work for one of the threads for handlers.
auto Counted(std::function<void()> work)
{
    ++waiting;
    WatchWaitingWork();
    return [work = std::move(work)] {
        --waiting;
        --idle;
        ++begun;
        WatchWaitingWork();
        Log::Guard(work);
        ++idle;
    };
}
} // namespace

asio::io_context &Network::Io()
{
    AllThreads();
    return Sockets();
}

void Network::RunOnSockets(std::function<void()> work)
{
    asio::post(Io(), [work = std::move(work)] { Log::Guard(work); });
}

void Network::CallOnSockets(const std::function<void()> &work)
{
    if (Io().stopped())
        return work(); // the program is ending, and nobody else touches the sockets any more
    const auto task = std::make_shared<std::packaged_task<void()>>(work);
    auto done = task->get_future();
    RunOnSockets([task] { (*task)(); });
    done.get();
}

void Network::Run(std::function<void()> work)
{
    asio::post(Handlers(), Counted(std::move(work)));
}

void Network::RunNext(std::function<void()> work)
{
    asio::defer(Handlers(), Counted(std::move(work)));
}

void Network::RunAfter(std::chrono::milliseconds delay, std::function<void()> work)
{
    const auto timer = std::make_shared<asio::steady_timer>(Io(), delay);
    timer->async_wait([timer, work = std::move(work)](auto) { Run(work); });
}

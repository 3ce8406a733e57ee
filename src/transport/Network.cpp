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
/// If queued work has waited for this time and no thread is free, more handler threads are started.
constexpr std::chrono::milliseconds MaxQueueTime(50);
/// Additional handler threads end after they have been idle for this time.
constexpr std::chrono::seconds MaxIdleTime(1);

// The event loops are never destroyed, because connections in static variables may still post work to them
// after the threads have ended.
asio::io_context &SocketLoop()
{
    static auto &loop = *new asio::io_context(1);
    return loop;
}

asio::io_context &HandlerLoop()
{
    static auto &loop = *new asio::io_context();
    return loop;
}

// Counters for the work on the handler threads.
std::atomic<int> queuedTaskCount = 0;
std::atomic<unsigned> startedTaskCount = 0;
std::atomic<int> idleThreadCount = 0;

/// Checks after a short delay whether more handler threads are needed. Does nothing if a thread is idle or no
/// work is queued.
void CheckQueuedTasksLater();

/// The socket thread and the handler threads. Handlers may block for any time without delaying others: if all
/// handler threads are blocked, more are started.
class Threads
{
public:
    Threads()
    {
        for (unsigned i = 0; i < std::max(8u, std::thread::hardware_concurrency()); ++i)
            AddHandlerThread([] { HandlerLoop().run(); });
    }
    ~Threads()
    {
        SocketLoop().stop();
        socketThread.join();
        HandlerLoop().stop();
        handlerThreads.clear(); // waits for the threads to end
    }

    /// Starts one thread for each queued task, but at most doubles the number of threads. Called on the
    /// socket thread.
    void AddHandlerThreads()
    {
        std::erase_if(handlerThreads, [](const auto &thread) {
            return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        for (auto count = std::min(size_t(queuedTaskCount), handlerThreads.size()); count > 0; --count)
            AddHandlerThread([] {
                while (HandlerLoop().run_one_for(MaxIdleTime) > 0)
                    continue;
            });
    }

private:
    void AddHandlerThread(void (*run)())
    {
        handlerThreads.push_back(std::async(std::launch::async, [run] {
            run();
            --idleThreadCount;
            CheckQueuedTasksLater();
        }));
        ++idleThreadCount;
    }

    using WorkGuard = asio::executor_work_guard<asio::io_context::executor_type>;
    WorkGuard socketWork = asio::make_work_guard(SocketLoop()),
              handlerWork = asio::make_work_guard(HandlerLoop());
    std::vector<std::future<void>> handlerThreads;
    std::thread socketThread{[] { SocketLoop().run(); }};
};

Threads &AllThreads()
{
    // Initialises OpenSSL before the threads start, so that it is shut down after they have ended.
    [[maybe_unused]] static const int crypto = OPENSSL_init_crypto(OPENSSL_INIT_LOAD_CONFIG, nullptr);
    static Threads threads;
    return threads;
}

void CheckQueuedTasksLater()
{
    static std::atomic<bool> isChecking = false;
    if (queuedTaskCount == 0 || idleThreadCount > 0 || isChecking.exchange(true))
        return;
    const auto timer = std::make_shared<asio::steady_timer>(Network::Io(), MaxQueueTime);
    timer->async_wait([timer, before = startedTaskCount.load()](auto) {
        isChecking = false;
        if (queuedTaskCount > 0 && startedTaskCount == before)
            Log::Guard([] { AllThreads().AddHandlerThreads(); }); // the system may not allow more threads
        CheckQueuedTasksLater();
    });
}

/// Wraps a task for the handler threads, so that the counters include it.
auto WithCounters(std::function<void()> work)
{
    ++queuedTaskCount;
    CheckQueuedTasksLater();
    return [work = std::move(work)] {
        --queuedTaskCount;
        --idleThreadCount;
        ++startedTaskCount;
        CheckQueuedTasksLater();
        Log::Guard(work);
        ++idleThreadCount;
    };
}
} // namespace

asio::io_context &Network::Io()
{
    AllThreads();
    return SocketLoop();
}

void Network::RunOnSockets(std::function<void()> work)
{
    asio::post(Io(), [work = std::move(work)] { Log::Guard(work); });
}

void Network::CallOnSockets(const std::function<void()> &work)
{
    if (Io().stopped())
        return work(); // the program is ending, so the socket thread no longer runs
    const auto task = std::make_shared<std::packaged_task<void()>>(work);
    auto done = task->get_future();
    RunOnSockets([task] { (*task)(); });
    done.get();
}

void Network::RunOnHandlers(std::function<void()> work)
{
    asio::post(HandlerLoop(), WithCounters(std::move(work)));
}

void Network::ContinueOnHandlers(std::function<void()> work)
{
    asio::defer(HandlerLoop(), WithCounters(std::move(work)));
}

void Network::RunAfter(std::chrono::milliseconds delay, std::function<void()> work)
{
    const auto timer = std::make_shared<asio::steady_timer>(Io(), delay);
    timer->async_wait([timer, work = std::move(work)](auto) { RunOnHandlers(work); });
}

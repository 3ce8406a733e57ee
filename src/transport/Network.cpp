#include "transport/Network.h"

#include <future>
#include <thread>

#include <boost/asio/defer.hpp>
#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/thread_pool.hpp>
#include <openssl/crypto.h>

#include "base/Log.h"

namespace asio = boost::asio;

namespace
{
// Links that outlive the threads, as static ones may, still hand their work to these two. So they stay.
asio::io_context &Sockets()
{
    static auto &sockets = *new asio::io_context(1);
    return sockets;
}

asio::thread_pool &Handlers()
{
    static auto &handlers = *new asio::thread_pool(std::max(8u, std::thread::hardware_concurrency()));
    return handlers;
}

/// The thread that owns the sockets. At the end of the program it ends the others, too.
class SocketThread
{
public:
    ~SocketThread()
    {
        Sockets().stop();
        thread.join();
        Handlers().stop();
        Handlers().join();
    }

private:
    asio::executor_work_guard<asio::io_context::executor_type> work = asio::make_work_guard(Sockets());
    std::thread thread{[] { Sockets().run(); }};
};
} // namespace

asio::io_context &Network::Io()
{
    // First, so that OpenSSL is shut down after the threads that use it have ended.
    [[maybe_unused]] static const int crypto = OPENSSL_init_crypto(OPENSSL_INIT_LOAD_CONFIG, nullptr);
    static SocketThread thread;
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
    asio::post(Handlers(), [work = std::move(work)] { Log::Guard(work); });
}

void Network::RunNext(std::function<void()> work)
{
    asio::defer(Handlers(), [work = std::move(work)] { Log::Guard(work); });
}

void Network::RunAfter(std::chrono::milliseconds delay, std::function<void()> work)
{
    const auto timer = std::make_shared<asio::steady_timer>(Io(), delay);
    timer->async_wait([timer, work = std::move(work)](auto) { Run(work); });
}
